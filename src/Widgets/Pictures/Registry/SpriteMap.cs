namespace Solvane.Widgets.Pictures;

/// <summary>Pictures for one purpose, such as the icons of researches.</summary>
public sealed class SpriteMap() : AbstractResourceMap<Sprite>(StringComparer.OrdinalIgnoreCase);
