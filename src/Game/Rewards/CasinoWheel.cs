namespace Solvane.Game.Rewards;

/// <summary>The prizes around the ring, and the light that jumps from one to another.</summary>
internal sealed class CasinoWheel
{
    private readonly RowList<CasinoRewardSlot, RandomReward> slots = new();
    private int lit;

    public bool IsEmpty => slots.Rows.Count == 0;

    public void Fill(UIRect ring, CasinoRewardSlot template, IReadOnlyList<RandomReward> prizes)
    {
        double luck = prizes.Sum(reward => reward.Chance);
        slots.Fill(ring, template, prizes, (slot, prize) => slot.Init(prize, prize.Chance / luck));
        foreach (var (index, slot) in slots.Rows.Index())
            slot.PlaceOnWheel(index, prizes.Count, ring.Rect.Height / 2);
    }

    /// <summary>Lets the light begin anywhere.</summary>
    public void Start() => lit = Chance.Int(0, slots.Rows.Count);

    public void ShowLight(bool isOn = true)
    {
        for (int slot = 0; slot < slots.Rows.Count; slot++)
            slots.Rows[slot].SetHighlighted(isOn && slot == lit);
    }

    /// <summary>Moves the light to any other slot, where the next look shows it.</summary>
    public void Jump()
    {
        int next = Chance.Int(0, slots.Rows.Count);
        lit = (next == lit ? next + 1 : next) % slots.Rows.Count;
    }

    /// <summary>A prize that is not on the wheel leaves the light where it is.</summary>
    public void StopAt(string? prizeSubtype)
    {
        if (slots.Rows.ToList().FindIndex(slot => slot.Subtype == prizeSubtype) is >= 0 and var won)
            lit = won;
        ShowLight();
    }
}
