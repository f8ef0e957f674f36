# Script bindings, generated from the marked lines of the headers.
function(add_bindings library)
endfunction()
