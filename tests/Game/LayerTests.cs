/*
 * Guards the structure of the solution on two levels. One test reads the project files and
 * compares their references with a table; the other inspects the compiled game assembly and
 * reports types that name a type from a higher area. For the latter, References collects the types
 * found in signatures, fields and base types, and walks the instructions of method bodies for the
 * rest. Both tables are kept by hand and have to change along with the code.
 */
using System.Reflection;
using System.Reflection.Emit;
using System.Xml.Linq;

namespace Solvane.Game.Tests;

public sealed class LayerTests
{
    /// <summary>
    /// From the ground up, by namespace. An area sees its neighbours and what lies below, never what lies above: it raises an event, or
    /// asks a class of the widgets that is implemented above.
    /// </summary>
    private static readonly string[] layers =
    [
        "Accounts Analytics Legal",
        "Alliances Buffs Chats CityPanels CityScene GameScenes Heroes Inbox Items Loadouts Marches Profile Realms Support WorldMap",
        "HomeNews Rankings Rewards",
        "Articles Missions Store",
        "Settings",
        "Challenges Tutorials",
        "Events",
        "Boot",
        "Hud",
        "Developer",
        "Gallery",
    ];

    /// <summary>The projects, and the others that they refer to.</summary>
    private static readonly Dictionary<string, string[]> projects = new()
    {
        ["Logging"] = [],
        ["Engine"] = ["Logging"],
        ["ClientFramework"] = ["Logging"],
        ["GameModel"] = ["ClientFramework"],
        ["ClientCore"] = ["Engine", "GameModel"],
        ["Packages"] = ["ClientCore"],
        ["Widgets"] = ["Packages"],
        ["Game"] = ["Widgets"],
        ["LocalServer"] = ["GameModel"],
        ["Desktop"] = ["Game", "LocalServer"],
    };

    [Fact]
    public void Projects_refer_only_to_what_stands_below_them()
    {
        foreach (var (project, below) in projects)
        {
            XDocument file = XDocument.Load(Path.Combine(Repository.Root, "src", project, project + ".csproj"));
            // The references are sorted before they are joined, so the lists in the table have to
            // be in order too, such as "Engine GameModel". Generators and TextLibrary are not
            // counted. The project's name goes into both sides so that a failure tells which one
            // it was.
            Assert.Equal((project, string.Join(' ', below)), (project, string.Join(' ', file.Descendants("ProjectReference")
                .Select(reference => Path.GetFileNameWithoutExtension(reference.Attribute("Include")!.Value))
                .Where(name => name != "TextLibrary" && !name.EndsWith(".Generators", StringComparison.Ordinal)).Order())));
        }
    }

    [Fact]
    public void No_area_of_the_game_sees_what_lies_above_it()
    {
        Assembly game = typeof(GameUI).Assembly;
        // The height of an area is the index of its line, 0 at the ground. ToDictionary throws if
        // an area is listed twice.
        Dictionary<string, int> heights =
            layers.SelectMany((areas, height) => areas.Split(' ').Select(area => (area, height))).ToDictionary();
        Type[] types = [.. game.GetTypes().Where(type => AreaOf(type) != null)];

        // Has to come before the check of heights, which looks areas up in the dictionary and
        // would throw on one that is missing.
        Assert.Equal("", string.Join('\n', types.Select(AreaOf).Distinct().Except(heights.Keys).Order()
            .Select(area => $"{area} needs its place in the layers at the head of this file")));
        // Equal heights pass, as neighbours may see each other. A type of Rankings, at 2, that
        // names one of Hud, at 8, is reported.
        Assert.Equal("", string.Join('\n', types
            .SelectMany(type => References.Of(type).Where(other => other.Assembly == game && HeightOf(other) > HeightOf(type))
                .Select(other => $"{type} sees {other}"))
            .Distinct().Order()));

        // Types outside the areas count as ground, so an area may name them freely.
        int HeightOf(Type type) => AreaOf(type) is { } area ? heights[area] : 0;
    }

    /// <summary>
    /// Takes the third part of the namespace: Solvane.Game.Items.Parts gives Items, while
    /// Solvane.Game alone gives null.
    /// </summary>
    private static string? AreaOf(Type type) => type.Namespace?.Split('.') is ["Solvane", "Game", { } area, ..] ? area : null;

    /// <summary>What the compiled code of a type names.</summary>
    private static class References
    {
        /// <summary>
        /// DeclaredOnly leaves inherited members to the type that declares them, so a reference is
        /// charged to its own source.
        /// </summary>
        private const BindingFlags All =
            BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.Instance | BindingFlags.DeclaredOnly;

        /// <summary>
        /// Keyed by the value found in the instruction bytes, which lets NamedBy learn the kind of
        /// operand that follows.
        /// </summary>
        private static readonly Dictionary<short, OpCode> codes =
            typeof(OpCodes).GetFields().Select(field => (OpCode)field.GetValue(null)!).ToDictionary(code => code.Value);

        public static IEnumerable<Type> Of(Type type)
        {
            var found = new HashSet<Type>();
            Add(type.BaseType);
            foreach (Type face in type.GetInterfaces())
                Add(face);
            foreach (FieldInfo field in type.GetFields(All))
                Add(field.FieldType);
            foreach (MethodBase method in type.GetMethods(All).Concat<MethodBase>(type.GetConstructors(All)))
            {
                Add((method as MethodInfo)?.ReturnType);
                foreach (ParameterInfo parameter in method.GetParameters())
                    Add(parameter.ParameterType);
                // A field or method counts as a mention of the type that declares it.
                foreach (MemberInfo member in NamedBy(method))
                    Add(member as Type ?? member.DeclaringType);
            }

            return found;

            void Add(Type? named)
            {
                // Generic types are entered by their definition, so they compare equal whatever
                // their arguments. Stopping at a type already found ends the recursion where a
                // type names itself, as with a class that implements IEquatable of itself.
                if (named == null || !found.Add(named.IsGenericType ? named.GetGenericTypeDefinition() : named))
                    return;
                // Arrays, references and pointers wrap another type: Label[] also adds Label.
                if (named.HasElementType)
                    Add(named.GetElementType());
                foreach (Type argument in named.GetGenericArguments())
                    Add(argument);
            }
        }

        private static IEnumerable<MemberInfo> NamedBy(MethodBase method)
        {
            // Abstract methods have no body and give an empty array, so the loop below does not
            // run.
            byte[] body = method.GetMethodBody()?.GetILAsByteArray() ?? [];
            // Inside generic code a token may refer to a type parameter. It can be resolved only
            // with the arguments of the surrounding type and method.
            Type[]? ofType = method.DeclaringType!.IsGenericType ? method.DeclaringType.GetGenericArguments() : null;
            Type[]? ofMethod = method.IsGenericMethod ? method.GetGenericArguments() : null;
            for (int at = 0; at < body.Length;)
            {
                short value = body[at++];
                // An instruction is one byte, or two when the first is 0xFE. The bytes FE 01 are
                // joined to the value 0xFE01, which as a short is negative, like the key in the
                // table.
                OpCode code = codes[value == 0xFE ? (short)(0xFE00 | body[at++]) : value];
                // These kinds of operand are four-byte tokens that name a member. The position
                // still stands at the operand here, and moves on after the token has been read.
                if (code.OperandType is OperandType.InlineField or OperandType.InlineMethod
                    or OperandType.InlineTok or OperandType.InlineType
                    && method.Module.ResolveMember(BitConverter.ToInt32(body, at), ofType, ofMethod) is { } member)
                {
                    yield return member;
                    // In a call such as Get<Button>() the type Button appears just as an argument
                    // of the method, so the method's declaring type would not reveal it.
                    foreach (Type argument in member is MethodInfo { IsGenericMethod: true } generic ? generic.GetGenericArguments() : [])
                        yield return argument;
                }

                // The size has to be exact for each instruction, or the following bytes would be
                // read as the wrong code. A switch holds a count and then four bytes per target: 3
                // targets make 4 + 12 = 16 bytes. The kinds not listed take four.
                at += code.OperandType switch
                {
                    OperandType.InlineNone => 0,
                    OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                    OperandType.InlineVar => 2,
                    OperandType.InlineI8 or OperandType.InlineR => 8,
                    OperandType.InlineSwitch => 4 + (4 * BitConverter.ToInt32(body, at)),
                    _ => 4,
                };
            }
        }
    }
}
