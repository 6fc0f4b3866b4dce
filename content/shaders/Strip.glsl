// The picture goes on from side to side without an end. From below to above it holds several strips.
void main()
{
    pixel = textureGrad(picture, vec2(fract(uv.x), uv.y), dFdx(uv), dFdy(uv)) * tint;
}
