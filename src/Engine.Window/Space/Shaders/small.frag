#version 330 core
noperspective in vec4 shade;
out vec4 result;
void main() { result = vec4(shade.rgb * (gl_FrontFacing ? 1.0 : 0.72), shade.a); } // the inside of collars and capes lies in shade
