/*
 * Describes how a battle campaign is shown on the client: its title, sprites, colours, button
 * skins and the chapter groups it lists. Colours and the toggle type are plain strings, so the
 * type itself puts no limit on their format.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("battle_campaign", Client = true)]
public partial class BattleCampaignClient : ClientGameMold
{
    [Key] public TranslateEntryClient? display_name;
    [Key] public SpriteRefClient? sprite;
    [Key] public SpriteRefClient? border_sprite;
    [Key] public BattleChapterGroupClient[]? battle_chapter_groups;
    [Key] public bool show_stars;
    [Key(Lenient | Quiet)] public string? colour;
    [Key] public DataAssetRefClient? button_skin;
    [Key] public DataAssetRefClient? boss_button_skin;
    [Key(Lenient | Quiet)] public string? border_colour;
    [Key(Lenient | Quiet)] public string? toggle_type;
    [Key] public TranslateEntryClient? tab_text_format;
}
