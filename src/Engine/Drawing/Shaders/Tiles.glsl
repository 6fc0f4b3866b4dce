// For textures that hold a square of tiles: neighbours in the texture never shine in at a tile's edge, however small it is drawn.
uniform float _Cells = 8.0;

void main()
{
    vec2 size = vec2(textureSize(picture, 0));
    // Of the whole tile, as cells end between two pixels.
    vec2 across = dFdx(uv);
    vec2 up = dFdy(uv);
    float reach = max(1.0, max(length(across * size), length(up * size)));
    vec2 edge = 0.75 * reach / size;
    vec2 cell = floor(uv * _Cells);
    pixel = textureGrad(picture, clamp(uv, cell / _Cells + edge, (cell + 1.0) / _Cells - edge), across, up) * tint;
}
