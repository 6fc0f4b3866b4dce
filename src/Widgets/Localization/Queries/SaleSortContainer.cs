namespace Solvane.Widgets.Localization;

/// <summary>A sale with what it sells, for sorting.</summary>
public readonly record struct SaleSortContainer(Sale Sale, Purchase Purchase);
