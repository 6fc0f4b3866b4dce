/*
 * Describes a wave toast by its style, duration and translated text, created for subtype
 * "show_wave_toast".
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("client_action", Client = true)]
public partial class ShowWaveToastClientAction : ClientActionClient
{
    [Key] public string? style;
    [Key(Lenient)] public double duration;
    [Key] public TranslateEntryContainerClient? text;
}
