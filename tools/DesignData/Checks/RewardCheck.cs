namespace Solvane.DesignData.Checks;

/// <summary>Rewards and what may be drawn by chance.</summary>
internal static class RewardCheck
{
    private const double Rounding = 0.01;

    public static void Run(MoldManager molds, Faults faults)
    {
        if (molds.GetBaseMold<RewardMold>() is { } empty && IsSet(empty))
            faults.Add(empty, "the template of all rewards must be empty");
        foreach (RandomRewardMold one in molds.GetMolds<RandomRewardMold>() ?? [])
        {
            faults.AddUnless(one.reward != null && one.chance is > 0 and <= 1, one, "needs a reward and a chance above 0, at most 1");
            faults.AddUnless(one.min_quantity != one.max_quantity || one.min_quantity <= 1, one,
                "two equal multipliers would hide the amount");
        }
        foreach (ItemMold crate in (molds.GetMolds<ItemMold>() ?? []).Where(item => item.contains_random is { Length: > 0 }))
            faults.AddUnless(Math.Abs(crate.contains_random!.Sum(one => one.chance) - 1) < Rounding, crate,
                "its chances do not make a whole");
        int highest = molds.FindMold<StructureMold>("headquarters")?.GetStructureMaxLevel() ?? 0;
        foreach (ChallengeMold challenge in molds.GetMolds<ChallengeMold>() ?? [])
        {
            faults.AddUnless(
                Enumerable.Range(1, highest).All(level =>
                    challenge.brackets?.Any(one => one.min_core_level <= level && level <= one.max_core_level) == true),
                challenge, "leaves out some levels of the headquarters");
            foreach (ChallengeBracketMold bracket in challenge.brackets ?? [])
            {
                long[] goals = [.. (bracket.tiers ?? []).Select(tier => tier.points_required)];
                faults.AddUnless(goals.Length > 0 && goals.Zip(goals.Skip(1), (low, high) => low < high).All(rises => rises), challenge,
                    "its tiers must rise");
            }
        }
        foreach (PurchaseMold purchase in molds.GetMolds<PurchaseMold>() ?? [])
            faults.AddUnless(purchase.sku == "mf_" + purchase.subtype, purchase, "its product must be called like it");
        var onSale = new HashSet<string>();
        foreach (SaleMold sale in molds.GetMolds<SaleMold>() ?? [])
        {
            faults.AddUnless(sale.target_purchase is { } target && molds.HasMold<PurchaseMold>(target), sale,
                "offers nothing that is sold");
            faults.AddUnless(!sale.active || onSale.Add(sale.target_purchase ?? ""), sale, "another sale offers the same");
            faults.AddUnless(sale.premium_multiply is 0 or 2, sale, "windows know twice the premium currency, or no more than usual");
        }
        foreach (LocationMold location in molds.GetMolds<LocationMold>() ?? [])
        {
            faults.AddUnless(
                location.units != null || location.monster_health > 0 || location.currencies != null,
                location,
                "holds neither troops nor goods, and is no monster: the map would show it as destroyed");
        }
    }

    private static bool IsSet(RewardMold reward) =>
        reward.currencies != null || reward.items != null || reward.units != null || reward.caches != null || reward.hero_xp != 0
            || reward.vip_points != 0;
}
