namespace Solvane.DesignData.Building;

/// <summary>The tutorials that the client tells from its documents, and the playlists that name all of them.</summary>
internal static class ClientTutorialBuilder
{
    private const string Subject = "subject";

    public static void Build(Design design)
    {
        string[] counted = [.. design.Tables["tutorial"].Select(row => row.Name)];
        foreach (DesignRow row in design.Tables["tutorial_playlist"])
        {
            if (row.List("tutorials").Except(counted).FirstOrDefault() is { } unknown)
                throw row.Fault($"the server counts no steps of {unknown}");
            foreach (string name in row.List("tutorials"))
                AddTutorial(design, name);
            design.AddClient<TutorialPlaylistClient>(row.Name, playlist =>
            {
                playlist.category = Part<TutorialPlaylistCategoryClient>(design, row["category"]);
                playlist.tutorials = [.. row.List("tutorials").Select(name => Part<TutorialClient>(design, name))];
            });
        }
    }

    private static void AddTutorial(Design design, string name) => design.AddClient<TutorialClient>(name, tutorial =>
    {
        DesignRow[] substeps = Rows(design, "tutorial_substep", name);
        if (substeps.Length == 0)
            return;
        tutorial.prerequisites = [.. Rows(design, "tutorial_prerequisite", name).Select(row =>
        {
            TutorialPrerequisiteClient one = Part<TutorialPrerequisiteClient>(design, row["needs"]);
            one.parameters = Parameters(design, row);
            return one;
        })];
        tutorial.steps = [.. substeps.GroupBy(row => row.Int("step")).Select(step =>
        {
            TutorialStepClient made = Part<TutorialStepClient>(design, null);
            made.validations = [.. Rows(design, "tutorial_validation", name).Where(row => row.Int("step") == step.Key).Select(row =>
            {
                TutorialStepValidationClient one = Part<TutorialStepValidationClient>(design, row["rule"]);
                one.parameters = Parameters(design, row);
                return one;
            })];
            made.substeps = [.. step.Select(row => Substep(design, row, Array.IndexOf(substeps, row) + 1))];
            return made;
        })];
    });

    private static TutorialSubstepClient Substep(Design design, DesignRow row, int number)
    {
        TutorialSubstepClient made = TutorialClientFactory.Instance.CreateClientMold("tutorial_substep", row["does"]) as TutorialSubstepClient
            ?? throw row.Fault($"no substep is called {row["does"]}");
        made.subtype = row["does"];
        switch (made)
        {
            case TutorialDialogueSubstepClient spoken: (spoken.characterTag, spoken.message) = (row[Subject], Message(design, row, number)); break;
            case TutorialTooltipSubstepClient shown: (shown.tooltip_target, shown.message) = (row[Subject], Message(design, row, number)); break;
            case SelectHudButtonSubstepClient selected: selected.button = row[Subject]; break;
            case PressWindowButtonSubstepClient pressed: pressed.button = row[Subject]; break;
            default: throw row.Fault($"the game does not run {row["does"]}");
        }

        return made;
    }

    private static TutorialDialogueMessageClient Message(Design design, DesignRow row, int number)
    {
        TutorialDialogueMessageClient message = Part<TutorialDialogueMessageClient>(design, null);
        message.dialogue = Part<TranslateEntryClient>(design, null);
        message.dialogue.tag = $"~tutorial_message_{row.Name}_{number}";
        return message;
    }

    private static KeyValueParamClient[]? Parameters(Design design, DesignRow row)
    {
        if (!row.Has(Subject))
            return null;
        KeyValueParamClient one = Part<KeyValueParamClient>(design, null);
        (one.key, one.value) = (Subject, row[Subject]);
        return [one];
    }

    private static DesignRow[] Rows(Design design, string table, string tutorial) => [.. design.Tables[table].Where(row => row.Name == tutorial)];

    private static T Part<T>(Design design, string? subtype)
        where T : ClientGameMold => design.ClientMolds.CloneMold<T>(subtype)!;
}
