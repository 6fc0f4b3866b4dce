/*
 * Describes something sold under a store identifier and the reward it brings. Sales refer to their
 * purchase by a string. The reward and the two extra ids may be null, so check them first.
 */
namespace Solvane.ClientCore.Data;

public partial class Purchase : GameData, INameable
{
    [From("name")] public string Name { get; set; } = "";
    [From("reward")] public Reward? Reward { get; set; }
    [From("require_unlock")] public bool RequireUnlock { get; set; }
    [From("tier")] public int Tier { get; set; }
    [From("style")] public int Style { get; set; }
    [From("extra_value")] public int ExtraValue { get; set; }
    [From("sku")] public string Sku { get; set; } = "";
    [From("epic_id")] public string? EpicId { get; set; }
    [From("epic_audience_id")] public string? EpicAudienceId { get; set; }

    public string? GetName() => Name;
}
