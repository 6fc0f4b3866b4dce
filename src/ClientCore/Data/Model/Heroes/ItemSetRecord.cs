namespace Solvane.ClientCore.Data;

/// <summary>What a hero wears of one gear set.</summary>
public partial class ItemSetRecord;
