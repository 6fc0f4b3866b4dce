/*
 * Styles a special challenge with four translated texts, two sprites, a palette and a content
 * template.
 */
namespace Solvane.GameModel.Data;

[Document("challenge_special", Client = true)]
public partial class ChallengeSpecialClient : ClientGameMold
{
    [Key] public TranslateEntryClient? special_event_banner;
    [Key] public TranslateEntryClient? special_event_title;
    [Key] public TranslateEntryClient? special_event_subheader;
    [Key] public TranslateEntryClient? special_event_description;
    [Key] public SpriteRefClient? frame_sprite;
    [Key] public SpriteRefClient? background_sprite;
    /// <summary>
    /// Palette and titan are plain strings, while the texts and sprites around them are typed
    /// references.
    /// </summary>
    [Key] public string? color_palette;
    [Key] public TemplateRefClient? content_template;
    [Key] public string? titan_subtype;
}
