/*
 * Hands out a name that may be null or a translation tag.
 */
namespace Solvane.ClientCore.Data;

public interface INameable
{
    string? GetName();
}
