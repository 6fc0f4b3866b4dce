/*
 * Gives anything with an attribute list named lookups for its combat and march values, which run
 * through GetAttributeValue and so share its fallback.
 */
namespace Solvane.GameModel.Data;

/// <summary>A level that says how well its owner fights, marches and carries.</summary>
public interface IAttributed
{
    IReadOnlyList<Attribute> Attributes { get; }
}

public static class AttributedExtensions
{
    extension(IAttributed level)
    {
        // A missing attribute reads as 0, so callers can't tell it from one whose value is 0.
        public int GetAttributeValue(string attributeSubtype) => level.Attributes.Get(attributeSubtype)?.Value ?? 0;

        public int GetAttack() => level.GetAttributeValue("attack");

        public int GetDefense() => level.GetAttributeValue("defense");

        public int GetHealth() => level.GetAttributeValue("health");

        public int GetSpeed() => level.GetAttributeValue("speed");

        public int GetLoad() => level.GetAttributeValue("load");

        public int GetMonsterAttack() => level.GetAttributeValue("monster_attack");
    }
}
