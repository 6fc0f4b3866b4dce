/*
 * Turns the tutorial tables into client documents: for each playlist row, Build first adds the
 * tutorials it names and then the playlist that holds them. AddTutorial gathers the rows bearing a
 * tutorial's name into steps with validations and substeps, and Substep makes one substep from its
 * kind, its key=value parts and its message. A branching substep leads through Branch back into
 * Substep, so branches are made by the same rules. A row that asks for something unknown or
 * impossible stops the build with a fault on that row.
 */
namespace Solvane.DesignData.Building;

/// <summary>The tutorials that the client tells from its documents, and the playlists that name all of them.</summary>
internal static class ClientTutorialBuilder
{
    /// <summary>
    /// Serves both as the column that Parameters reads and as the key under which the client gets
    /// the value.
    /// </summary>
    private const string Subject = "subject";
    /// <summary>
    /// These reasons end the sentence "the game does not run load_battle: ..." in Substep's fault,
    /// so they are worded to follow a colon.
    /// </summary>
    private const string Campaign = "there is no campaign, and no battle that players fight themselves";
    private const string BattlePass = "seasons have no window of their own";
    private const string Experience = "dropships gain no experience";

    /// <summary>What the game can judge.</summary>
    private static readonly string[] knownNeeds = ["tutorial_complete", "holds_item", "review_due"];
    /// <summary>
    /// Known checks the "rule" column against this list, so a new rule has to be entered here
    /// before a table can use it.
    /// </summary>
    private static readonly string[] knownRules = ["initial_scene", "holds_item"];

    /// <summary>Kinds of substep that are about what the game does not have.</summary>
    private static readonly Dictionary<string, string> impossible = new()
    {
        ["load_battle"] = Campaign,
        ["press_ability_button"] = Campaign,
        ["await_next_wave"] = Campaign,
        ["await_minigame_end"] = Campaign,
        ["await_carrier_turn"] = Campaign,
        ["select_attack_target"] = Campaign,
        ["press_claim_expedition_rewards_button"] = Campaign,
        ["open_expedition_mission_details_panel"] = Campaign,
        ["select_mission_details_start_button"] = Campaign,
        ["select_mission_details_squad_button"] = Campaign,
        ["open_expedition_squad_select_panel"] = Campaign,
        ["select_carrier_icon"] = Campaign,
        ["press_add_to_squad_button"] = Campaign,
        ["open_battle_chapter_panel"] = Campaign,
        ["select_campaign_tab"] = Campaign,
        ["select_battle_chapter"] = Campaign,
        ["select_battle_chapter_mission"] = Campaign,
        ["select_mission_popup_button"] = Campaign,
        ["select_battle_pass_button"] = BattlePass,
        ["open_battle_pass"] = BattlePass,
        ["open_carrier_xp_panel"] = Experience,
        ["select_xp_item"] = Experience,
        ["use_carrier_xp_item"] = Experience,
        ["press_carrier_panel_recruit_button"] = "dropships come with the places for them",
        ["press_claim_notification_rewards"] = "what the inbox tells of has been paid already",
    };

    public static void Build(Design design)
    {
        string[] counted = [.. design.Tables["tutorial"].Select(row => row.Name)];
        foreach (DesignRow row in design.Tables["tutorial_playlist"])
        {
            // Names are compared with the rows of the tutorial table, and the fault tells of the
            // first unknown one.
            if (row.List("tutorials").Except(counted).FirstOrDefault() is { } unknown)
                throw row.Fault($"the server counts no steps of {unknown}");
            // The tutorials go in before the playlist, because the playlist clones them by name
            // further down.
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
        // A tutorial without substep rows is still added, but with nothing filled in: its
        // prerequisites and validations are not read.
        if (substeps.Length == 0)
            return;
        tutorial.prerequisites = Prerequisites(design, name);
        // GroupBy keeps the order in which step numbers first appear and does not sort them: rows
        // of steps 2, 1, 2 give step 2 with two substeps, then step 1.
        tutorial.steps = [.. substeps.GroupBy(row => row.Int("step")).Select(step =>
        {
            TutorialStepClient made = Part<TutorialStepClient>(design, null);
            made.validations = [.. Rows(design, "tutorial_validation", name).Where(row => row.Int("step") == step.Key).Select(row =>
            {
                TutorialStepValidationClient one = Part<TutorialStepValidationClient>(design, Known(row, "rule", knownRules));
                one.parameters = Parameters(design, row);
                return one;
            })];
            // The number counts through the whole tutorial and does not start again at each step:
            // with two rows in step 1, the first row of step 2 is number 3. This keeps message
            // tags distinct within a tutorial.
            made.substeps = [.. step.Select(row => Substep(design, row, Array.IndexOf(substeps, row) + 1))];
            return made;
        })];
    });

    private static TutorialSubstepClient Substep(Design design, DesignRow row, int number)
    {
        string kind = row["does"];
        // Asked before the factory, so that a kind the game cannot run is refused with its reason.
        if (impossible.TryGetValue(kind, out string? reason))
            throw row.Fault($"the game does not run {kind}: {reason}");
        // The cast gives null both for no document and for one that is no substep, and both end in
        // the same fault.
        TutorialSubstepClient made = TutorialClientFactory.Instance.CreateClientMold("tutorial_substep", kind) as TutorialSubstepClient
            ?? throw row.Fault($"no substep is called {kind}");
        made.subtype = kind;
        foreach (string part in row.List("with"))
        {
            // A part must split into exactly two at "=", so a value cannot itself contain that
            // sign.
            string[] pair = part.Split('=');
            // Only a branching substep takes "branches=first+second", where each name stands for
            // its own set of substep rows. Every other key goes through Read.
            if (made is BranchingStepClient branching && pair is ["branches", var names])
                branching.branches = [.. names.Split('+').Select(name => Branch(design, row, name))];
            else if (pair.Length != 2 || !Read(made, pair[0], pair[1]))
                throw row.Fault($"{kind} takes no \"{part}\"");
        }

        // Just these three kinds carry a message; for others the number goes unused.
        switch (made)
        {
            case TutorialDialogueSubstepClient spoken: spoken.message = Message(design, row, number); break;
            case TutorialTooltipSubstepClient shown: shown.message = Message(design, row, number); break;
            case SelectCarrierLevelUpSubstepClient chosen: chosen.message = Message(design, row, number); break;
        }

        return made;
    }

    /// <summary>False for a key that the kind does not have, or another sort of value than it takes.</summary>
    private static bool Read(TutorialSubstepClient made, string key, string value)
    {
        try
        {
            // The text decides the type: "yes" becomes true, "3" the number 3, and the rest, "no"
            // included, stays a string.
            made.ParseKey(registry: null, key, value == "yes" ? true : int.TryParse(value, out int number) ? number : value);
            // The key must show up when the substep is written out again; this finds a key that
            // ParseKey passed over without throwing.
            return made.Write().Contains(key);
        }
        catch (Exception problem) when (problem is FormatException or InvalidCastException)
        {
            // A value of the wrong sort becomes false, so that Substep can name the row and the
            // part. Other exceptions pass through.
            return false;
        }
    }

    /// <summary>
    /// A branch's name is looked up in the same tables as a tutorial's, for its substeps and its
    /// prerequisites alike.
    /// </summary>
    private static TutorialBranchClient Branch(Design design, DesignRow row, string name)
    {
        DesignRow[] substeps = Rows(design, "tutorial_substep", name);
        if (substeps.Length == 0)
            throw row.Fault($"no way is called {name}");
        TutorialBranchClient made = Part<TutorialBranchClient>(design, null);
        made.prerequisites = Prerequisites(design, name);
        // Branches have no steps: the "step" column is not read, and numbers start at 1 under the
        // branch's own name.
        made.substeps = [.. substeps.Select((one, index) => Substep(design, one, index + 1))];
        return made;
    }

    private static TutorialPrerequisiteClient[] Prerequisites(
        Design design, string name) => [.. Rows(design, "tutorial_prerequisite", name).Select(row =>
    {
        TutorialPrerequisiteClient one = Part<TutorialPrerequisiteClient>(design, Known(row, "needs", knownNeeds));
        one.parameters = Parameters(design, row);
        return one;
    })];

    /// <summary>
    /// The tag is made of the row's name and number, such as ~tutorial_message_intro_3 for the
    /// third row of "intro". A row put in before it shifts the tags of those that follow.
    /// </summary>
    private static TutorialDialogueMessageClient Message(Design design, DesignRow row, int number)
    {
        TutorialDialogueMessageClient message = Part<TutorialDialogueMessageClient>(design, null);
        message.dialogue = Part<TranslateEntryClient>(design, null);
        message.dialogue.tag = $"~tutorial_message_{row.Name}_{number}";
        return message;
    }

    /// <summary>
    /// Null, not an empty array, when the row names no subject.
    /// </summary>
    private static KeyValueParamClient[]? Parameters(Design design, DesignRow row)
    {
        if (!row.Has(Subject))
            return null;
        KeyValueParamClient one = Part<KeyValueParamClient>(design, null);
        (one.key, one.value) = (Subject, row[Subject]);
        return [one];
    }

    /// <summary>
    /// Hands the cell back unchanged if it is listed, so that it can be used as a subtype at once;
    /// otherwise the fault lists what is allowed.
    /// </summary>
    private static string Known(DesignRow row, string column, string[] known) =>
        known.Contains(row[column])
            ? row[column]
            : throw row.Fault($"\"{row[column]}\" under {column} is none of {string.Join(", ", known)}");

    /// <summary>
    /// Keeps the table's order, on which step order and message numbers rest.
    /// </summary>
    private static DesignRow[] Rows(Design design, string table, string tutorial) =>
        [.. design.Tables[table].Where(row => row.Name == tutorial)];

    private static T Part<T>(Design design, string? subtype)
        where T : ClientGameMold => design.ClientMolds.CloneMold<T>(subtype)!;
}
