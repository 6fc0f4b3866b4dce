// Picture times tint. Stands in for Standard where no corner has an effect, as it costs half.
void main()
{
    pixel = texture(picture, uv) * tint;
}
