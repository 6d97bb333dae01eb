#version 330 core
#define FIRE
#include "bend.glsl"
