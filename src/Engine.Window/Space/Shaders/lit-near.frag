#version 330 core
#define NEAR
#include "lit.glsl"
