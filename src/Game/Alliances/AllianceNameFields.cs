namespace Solvane.Game.Alliances;

/// <summary>
/// The fields in which players name an alliance. The server judges name and tag while they are written, and a bubble beside each
/// field tells what is wrong about it.
/// </summary>
[LanguageKeys]
public sealed class AllianceNameFields
{
    private const string NameTaken = "alliance_name_taken_error";
    private const string TagTaken = "alliance_tag_taken_error";
    private const string NameRefused = "invalid_alliance_name";
    private const string TagRefused = "invalid_alliance_tag";
    private const string NameProblem = "alliance_create_name_error";
    private const string TagProblem = "alliance_create_tag_error";

    private readonly (InputFieldCustomised Input, NameField Field, LitePanel Hint) name;
    private readonly (InputFieldCustomised Input, NameField Field, LitePanel Hint) tag;

    /// <param name="nameInput">For the name.</param>
    /// <param name="nameHint">Beside it.</param>
    /// <param name="tagInput">For the tag.</param>
    /// <param name="tagHint">Beside it.</param>
    /// <param name="judged">Called whenever the answer to <see cref="IsReady"/> may be another one.</param>
    public AllianceNameFields(
        InputFieldCustomised nameInput, LitePanel nameHint, InputFieldCustomised tagInput, LitePanel tagHint, Action judged)
    {
        // What the alliance is called already would count as taken.
        name = (nameInput, new NameField(nameInput, text => text == Own?.Name ? null : new AllianceCheckNameTask(text), judged,
            () => Explain(nameInput, nameHint, NameTaken, NameRefused, NameProblem)), nameHint);
        tag = (tagInput, new NameField(tagInput, text => text == Own?.Tag ? null : new AllianceCheckTagTask(text), judged,
            () => Explain(tagInput, tagHint, TagTaken, TagRefused, TagProblem)), tagHint);
        // Half a tag would be paid for with the name, and the other way round.
        nameInput.Changed.Add(_ => tag.Field.ForgetDeferred());
        tagInput.Changed.Add(_ => name.Field.ForgetDeferred());
    }

    /// <summary>Whether both can be used, as far as anybody knows.</summary>
    public bool IsReady => name.Field.IsReady & tag.Field.IsReady;

    /// <summary>Which of the two another alliance has, and beside which field to say so; null for none.</summary>
    public (LitePanel Hint, string Text)? Taken =>
        !name.Input.IsUnique ? (name.Hint, NameTaken) : !tag.Input.IsUnique ? (tag.Hint, TagTaken) : null;

    /// <summary>Which of the two nobody may have.</summary>
    public (LitePanel Hint, string Text)? Refused =>
        !name.Input.IsPermitted ? (name.Hint, NameRefused) : !tag.Input.IsPermitted ? (tag.Hint, TagRefused) : null;

    private static Alliance? Own => Player.GetCurrentPlayer()?.NetworkAlliance;

    /// <summary>Which of the two is not written as names are.</summary>
    public (LitePanel Hint, string Text)? FindMisspelt(bool isNameValid, bool isTagValid) =>
        !isNameValid ? (name.Hint, NameProblem) : !isTagValid ? (tag.Hint, TagProblem) : null;

    /// <inheritdoc cref="NameField.Defer"/>
    public bool Defer(Action action) => name.Field.Defer(action) || tag.Field.Defer(action);

    public void Reset()
    {
        name.Input.ResetField();
        tag.Input.ResetField();
    }

    private static void Explain(InputFieldCustomised input, LitePanel hint, string taken, string refused, string misspelt) =>
        hint.Say(LanguageContext.GetText(!input.IsUnique ? taken : !input.IsPermitted ? refused : misspelt));
}
