-- The sample's own server, whatever the channel.
g_version_code = 1
g_show_version_code = 100
is_inner_server_ip = true
is_drovanetest_server_ip = false
inner_server_host = "127.0.0.1"
inner_server_port = 7300
-- Where each server's picture lies: "https://…/". The sample has none.
picture_host = ""
