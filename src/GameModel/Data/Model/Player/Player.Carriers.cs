/*
 * Keeps the player's march carriers, their ids and their limit. Both AddCarrier overloads end in
 * the one that makes a carrier from a mold, which either joins marchCarriers or waits in
 * CarrierOverflow; the caller gets it back in both cases.
 */
namespace Solvane.GameModel.Data;

public partial class Player
{
    [From("march_carriers")] public readonly List<Carrier> marchCarriers = [];
    [From("carrier_limit")] public int CarrierLimit { get; set; }

    /// <summary>One carrier too many, until the player makes room for it.</summary>
    [From("carrier_overflow")] public Carrier? CarrierOverflow { get; set; }
    [From("last_carrier_id")] public long LastCarrierId { get; set; }

    public Carrier? GetCarrier(long carrierId) => marchCarriers.Find(carrier => carrier.Id == carrierId);

    /// <summary>Gives the player a new carrier of the same kind and level.</summary>
    public Carrier AddCarrier(Carrier carrier)
    {
        // Only a warning, since just the mold and the level are taken over and this id is not
        // used.
        if (carrier.Id > 0)
            LogUtils.LogWarning("Carrier id should not be set, but is: " + carrier.Id);
        return AddCarrier(carrier.Mold ?? throw new ArgumentException("A carrier without a document: " + carrier.subtype), carrier.Level);
    }

    public Carrier AddCarrier(CarrierMold carrierMold, int level)
    {
        if (LastCarrierId < 0)
        {
            LastCarrierId = 0;
            LogUtils.LogError("Corrected LastCarrierId to 0");
        }
        var carrier = (Carrier)carrierMold;
        carrier.Level = level;
        if (marchCarriers.Count < CarrierLimit)
        {
            // Raised before use, so from 0 the first id is 1.
            carrier.Id = ++LastCarrierId;
            marchCarriers.Add(carrier);
            AddPower(carrier.GetCurrentPower(), contributeToChallenge: true, PowerChangeSource.CarrierAdd);
        }
        else
        {
            // Gets no id from the counter and adds no power here, and GetCarrier doesn't find it,
            // as that searches marchCarriers only.
            CarrierOverflow = carrier;
            var args = new CarrierEventArgs(carrier, CarrierEventType.Overflow, firstUnlock: false);
            SharedPlayerUtils.Raise(hub => hub.InvokeCarrierEvent(args));
        }
        return carrier;
    }
}
