/*
 * Holds a named count, with a flag that marks it as an alliance counter.
 */
namespace Solvane.GameModel.Data;

[Document("counter", Runtime = typeof(Counter))]
public partial class CounterMold : JsonGameMold, INameable
{
    [Key] public string? name;
    [Key] public long quantity;
    [Key] public bool alliance;

    public string? GetName() => name;
}
