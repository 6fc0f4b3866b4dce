/*
 * Describes how a carrier looks and reads on the client, sharing the "carrier" document name with
 * CarrierMold, which holds its levels, ranks and progress. Separate template references exist for
 * the general, city and dialog cases.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("carrier", Client = true)]
public partial class CarrierClient : ClientGameMold
{
    [Key] public TranslateEntryClient? description;
    [Key] public SpriteRefClient? sprite;
    [Key] public SpriteRefClient? full_body_sprite;
    [Key(Lenient)] public bool unlockable;
    [Key] public CarrierCategoryClient? category;
    /// <summary>
    /// Scales are kept apart per context, so changing one leaves the others untouched. With no
    /// initialiser they start at 0, not 1.
    /// </summary>
    [Key(Lenient)] public double player_scale;
    [Key(Lenient)] public double enemy_scale;
    [Key(Lenient)] public double ui_scale;
    /// <summary>
    /// Both the array and its entries may be null, so a reader has to check at both levels.
    /// </summary>
    [Key] public string?[]? profile_occupation;
    [Key(Lenient | Quiet)] public string? profile_scientific_name;
    [Key(Lenient | Quiet)] public string? profile_predation;
    [Key(Lenient | Quiet)] public string? profile_classification;
    [Key] public int profile_age;
    [Key] public TranslateEntryClient? expanded_description;
    [Key(Lenient | Quiet)] public string? profile_height;
    [Key] public TranslateEntryClient? profile_size;
    [Key] public string?[]? profile_carrier_battle_role_details;
    /// <summary>
    /// Camera offsets are stored as separate numbers, so a position or rotation has to be assembled
    /// from three fields.
    /// </summary>
    [Key(Lenient)] public double camera_position_offset_x;
    [Key(Lenient)] public double camera_position_offset_y;
    [Key(Lenient)] public double camera_position_offset_z;
    [Key(Lenient)] public double camera_rotation_offset_x;
    [Key(Lenient)] public double camera_rotation_offset_y;
    [Key(Lenient)] public double camera_rotation_offset_z;
    [Key] public int[]? visual_level;
    [Key(Lenient)] public double ui_position_offset_z;
    [Key(Lenient)] public double squad_select_scale;
    [Key] public SpriteRefClient? sprite_close_up;
    [Key(Lenient | Quiet)] public string? unlock_behaviour;
    [Key] public TemplateRefClient? template;
    [Key] public TemplateRefClient? city_template;
    [Key] public TemplateRefClient? dialog_template;
    [Key] public bool use_boss_transform;
}
