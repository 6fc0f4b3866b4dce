namespace Solvane.Widgets.Pictures;

/// <summary>Materials for one purpose, such as the colours of gear.</summary>
public sealed class MaterialMap() : AbstractResourceMap<Material>(StringComparer.Ordinal);
