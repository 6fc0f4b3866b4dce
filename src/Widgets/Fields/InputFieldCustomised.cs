using System.Globalization;
using System.Text.RegularExpressions;

namespace Solvane.Widgets;

/// <summary>
/// A field that marks its text as right or wrong while the player writes, and waits for the server where a name must be free.
/// </summary>
public sealed partial class InputFieldCustomised : InputField
{
    /// <summary>The largest coordinate of a realm.</summary>
    public const int NumTiles = 550;

    private const string ValidIcon = "notification_sm_success_icon";
    private const string InvalidIcon = "notification_sm_error_icon";

    /// <summary>After so many seconds without another letter, the player has done writing or wonders what is wrong.</summary>
    private const float Pause = 1;

    private static readonly Dictionary<InputValidation, Rule> rules = new()
    {
        [InputValidation.PlayerName] = new(Player.IsValidName) { IsAnsweredFor = true },
        [InputValidation.HeroName] = new(text => HeroName().IsMatch(text)) { IsPlain = true },
        [InputValidation.AllianceName] = new(SharedAllianceUtils.IsValidName) { IsAnsweredFor = true },
        [InputValidation.AllianceNameUpdate] = new(SharedAllianceUtils.IsValidName) { IsAnsweredFor = true, TakesNothing = true },
        [InputValidation.AllianceTag] = new(SharedAllianceUtils.IsValidTag) { IsAnsweredFor = true, IsUpperCase = true },
        [InputValidation.AllianceTagUpdate] = new(SharedAllianceUtils.IsValidTag) { IsAnsweredFor = true,
            IsUpperCase = true, TakesNothing = true },
        [InputValidation.BookmarkCoordinate] =
            new(text => int.TryParse(text, CultureInfo.InvariantCulture, out int tile) && tile is >= 0 and <= NumTiles),
        [InputValidation.BookmarkName] = new(text => text.Length <= 32 && !StringUtils.IsBlank(text)) { IsPlain = true },
        [InputValidation.Email] = new(text => Email().IsMatch(text)) { IsPlain = true },
    };

    [Wired] private Image? validityIndicator;
    [Wired] private Image? invalidBorder;
    [Wired] private UIRect? spinner;

    private bool isAsking;

    [Wired("validationType")] public InputValidation Validation { get; set; }

    /// <summary>What is judged, and what becomes the name: blanks around it are neither seen nor meant.</summary>
    public string Words => Text.Trim();

    /// <summary>False once the server has said that somebody has this name; true again with the next letter.</summary>
    public bool IsUnique { get; private set; } = true;

    /// <summary>False once the server has refused these words; true again with the next letter.</summary>
    public bool IsPermitted { get; private set; } = true;

    /// <summary>Tells what is wrong, as soon as the player pauses after a text that cannot be used.</summary>
    public Action? Explain { get; set; }

    /// <summary>Marks the text, and tells whether it can be used.</summary>
    public bool Validate()
    {
        // Other texts are judged by the server when they are sent.
        if (!rules.TryGetValue(Validation, out Rule? rule))
            return true;
        if (rule.IsUpperCase && Text.ToUpperInvariant() is var upper && upper != Text)
            Text = upper;
        if (rule.IsAnsweredFor && !(IsUnique && IsPermitted))
            return Mark(false);
        if (Text.Length == 0)
        {
            Mark(null);
            return rule.TakesNothing;
        }

        return Mark(!(rule.IsPlain && StringUtils.ContainsControlCharacters(Text)) && rule.IsValid(Words));
    }

    /// <summary>Judges the text afresh: what the server said was about another one.</summary>
    public void ValueChangeCheck()
    {
        (IsUnique, IsPermitted) = (true, true);
        ShowAsking(false);
        Validate();
    }

    public void ResetField()
    {
        Text = "";
        ValueChangeCheck();
        Mark(null);
    }

    /// <summary>The server has been asked.</summary>
    public void OnEndEditTaskStart()
    {
        ShowAsking(true);
        Mark(null);
    }

    /// <param name="exists">Somebody has this name.</param>
    /// <param name="filtered">The server does not want these words.</param>
    public void OnEndEditTaskReturn(bool exists, bool filtered)
    {
        ShowAsking(false);
        (IsUnique, IsPermitted) = (!exists, !filtered);
        Validate();
    }

    protected override void HandleCreated()
    {
        base.HandleCreated();
        Changed.Add(_ =>
        {
            ValueChangeCheck();
            Schedule(nameof(ExplainMistake), Pause, ExplainMistake);
        });
        Mark(null);
    }

    [GeneratedRegex(@"^(?=.{3,16}$)[a-zA-Z0-9]+(\s[a-zA-Z0-9]+)?$")]
    private static partial Regex HeroName();

    [GeneratedRegex("^.+@.+$")]
    private static partial Regex Email();

    private void ExplainMistake()
    {
        if (IsActiveAndEnabled && Text.Length > 0 && !Validate())
            Explain?.Invoke();
    }

    private void ShowAsking(bool isWaiting)
    {
        isAsking = isWaiting;
        spinner?.Object.SetActive(isWaiting);
    }

    /// <param name="isValid">
    /// Null for a text that is neither right nor wrong yet. One that keeps the rules shows no mark before the server has answered.
    /// </param>
    private bool Mark(bool? isValid)
    {
        invalidBorder?.Object.SetActive(isValid == false);
        validityIndicator?.Object.SetActive(isValid != null && !isAsking);
        if (isValid is { } known && validityIndicator != null)
            SpriteResourceUtils.SetBundleSprite(known ? ValidIcon : InvalidIcon, validityIndicator);
        return isValid == true;
    }

    /// <summary>What makes a text a right one.</summary>
    private sealed record Rule(Func<string, bool> IsValid)
    {
        /// <summary>Control characters are wrong in any case.</summary>
        public bool IsPlain { get; init; }

        /// <summary>The server has a say.</summary>
        public bool IsAnsweredFor { get; init; }

        public bool IsUpperCase { get; init; }

        /// <summary>The player may leave it empty.</summary>
        public bool TakesNothing { get; init; }
    }
}
