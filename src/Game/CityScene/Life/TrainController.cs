/*
 * Runs a train between tunnel and station through the states Idle, Arrive, Arriving, Wait, Depart,
 * Departing and Idle again. HandleFrame turns Arrive and Depart into the lasting states and starts
 * a Sequence for the trip, whose completion callback sets the state that follows. SetupTrain
 * chooses the sprites and takes the train out of Disabled, while TriggerTrain sends an idle train
 * when a delivery starts or is received.
 */
namespace Solvane.Game.CityScene;

/// <summary>Brings deliveries to the station, once the city has a global network.</summary>
public sealed class TrainController : Component
{
    public enum TrainState
    {
        Disabled = 0,
        Idle = 1,
        Arrive = 2,
        Arriving = 3,
        Wait = 4,
        Depart = 5,
        Departing = 6,
    }

    private const float WaitMin = 3;
    private const float WaitMax = 7;
    /// <summary>
    /// Share of the arrival after which the horn sounds: with the default values a trip takes about
    /// 11.2 seconds, so it is heard after about 2.8.
    /// </summary>
    private const float SoundTriggerPoint = 0.25f;
    private const float SoundStationFadeTime = 2;
    private const float SoundTunnelFadeTime = 0.3f;

    [Wired] public TrainState trainState = TrainState.Disabled;

    /// <summary>In the tunnel and at the station.</summary>
    [Wired] public Vector3 departedPosition = new(-470, 395, -6);
    [Wired] public Vector3 arrivedPosition = new(30, 145, -6);

    /// <summary>A car that has come this far to the left is inside the tunnel.</summary>
    [Wired] private float tunnelEnd;

    [Wired] public SpriteRenderer trainOne = null!;
    [Wired] public SpriteRenderer trainTwo = null!;
    [Wired] public SpriteRenderer trainThree = null!;

    [Wired] public Sprite engineOne = null!;
    [Wired] public Sprite carOne = null!;
    [Wired] public Sprite carTen = null!;
    [Wired] public Sprite carFifteen = null!;
    /// <summary>
    /// From level 22 this sprite is shown in trainOne alone and the other two renderers are
    /// emptied. Below that, three sprites make up a train: level 9 gives engineOne and two of
    /// carOne, level 12 three of carTen, level 15 three of carFifteen.
    /// </summary>
    [Wired] public Sprite trainTwentyTwo = null!;

    [Wired] public AudioSource trainSound = null!;

    /// <summary>Units a second.</summary>
    [Wired] public float speed = 50;

    /// <summary>When a train at the station leaves.</summary>
    public double waitTime;
    /// <summary>
    /// Measured once in HandleCreated and divided by speed for the duration of both trips. The
    /// default positions lie 500 and 250 units apart on the two axes, which makes about 559 units.
    /// </summary>
    public float fullDistance;

    public TrainController()
    {
        this.Listen(() => (GameClient.GetManager()?.GetGameSession() as CoreGameSession)?.NetworkEventHandler.NotificationEvents,
            OnNotification);
        this.Listen(hub => hub.StructureEvent, OnStructure);
        this.Listen(hub => hub.MarchEvent, OnMarch);
    }

    /// <summary>A network of a higher level has a better train. It also sends one that waits for its turn.</summary>
    public void SetupTrain(int globalNetworkLevel)
    {
        (trainOne.Sprite, trainTwo.Sprite, trainThree.Sprite) = globalNetworkLevel switch
        {
            >= 22 => (trainTwentyTwo, null, null),
            >= 15 => (carFifteen, carFifteen, carFifteen),
            >= 10 => (carTen, carTen, carTen),
            _ => (engineOne, carOne, (Sprite?)carOne),
        };
        // The first call only readies a disabled train. A later one, after the object is enabled
        // again or the network is upgraded, sends an idle train; one that is under way gets its
        // new sprites but keeps its state.
        trainState = trainState switch
        {
            TrainState.Disabled => TrainState.Idle,
            TrainState.Idle => TrainState.Arrive,
            _ => trainState,
        };
    }

    public void TriggerTrain()
    {
        // Triggers are not queued: a delivery that comes while the train is disabled, travelling
        // or waiting starts no further trip.
        if (trainState == TrainState.Idle)
            trainState = TrainState.Arrive;
    }

    protected override void HandleCreated()
    {
        fullDistance = Vector3.Distance(departedPosition, arrivedPosition);
        Transform.LocalPosition = departedPosition;
        // Comes after the move to departedPosition, because the test reads where the cars are now.
        HideInTunnel();
    }

    protected override void HandleEnabled()
    {
        // One that is still being built has no station yet.
        if (Player.GetCurrentHome().GetStructureByBuildingType(StructureType.GlobalNetwork) is { Level: > 0 } network)
            SetupTrain(network.Level);
    }

    protected override void HandleFrame()
    {
        switch (trainState)
        {
            case TrainState.Arrive:
                // Changed before the trip starts, so that the next frame does not start a second
                // Sequence on the same transform.
                trainState = TrainState.Arriving;
                DoArrive();
                break;
            case TrainState.Wait when Clock.Time > waitTime:
                trainState = TrainState.Depart;
                break;
            case TrainState.Depart:
                trainState = TrainState.Departing;
                DoDepart();
                break;
            // Cars pass the tunnel's mouth during a trip, so their visibility is worked out again
            // in each frame of it.
            case TrainState.Arriving or TrainState.Departing:
                HideInTunnel();
                break;
        }
    }

    /// <summary>The train rolls on while the player looks at the map, but is not heard there.</summary>
    private void DoSound()
    {
        if (IsActiveAndEnabled)
            SoundManager.instance?.PlayTrainHornSFX();
    }

    private void DoArrive()
    {
        // Has to be longer than SoundStationFadeTime, or the fade-out below would be inserted at a
        // negative time. At 11.2 seconds the sound rises for the first 0.3 and fades from about
        // 9.2 to the end.
        float trip = fullDistance / speed;
        trainSound.Play();
        new Sequence()
            .Append(Transform.LocalMoveTo(arrivedPosition, trip).Eased(Ease.OutSine))
            .Insert(0, trainSound.VolumeTo(1, SoundTunnelFadeTime).Eased(Ease.InSine))
            .Insert(trip - SoundStationFadeTime, trainSound.VolumeTo(0, SoundStationFadeTime).Eased(Ease.OutSine))
            .CallAt(trip * SoundTriggerPoint, DoSound)
            .BindTo(Object)
            .OnComplete(() =>
            {
                // The stay is counted from the end of the trip, so the train leaves 3 to 7 seconds
                // after it has stopped.
                waitTime = Clock.Time + Chance.Range(WaitMin, WaitMax);
                trainState = TrainState.Wait;
                trainSound.Stop();
                // The player may have looked at the map meanwhile.
                HideInTunnel();
            });
    }

    private void DoDepart()
    {
        // The fades swap places compared with the arrival: 2 seconds of rising at the station, and
        // 0.3 seconds of falling just before the tunnel, from about 10.9 of 11.2 seconds.
        float trip = fullDistance / speed;
        trainSound.Play();
        new Sequence()
            .Append(Transform.LocalMoveTo(departedPosition, trip).Eased(Ease.InSine))
            .Insert(0, trainSound.VolumeTo(1, SoundStationFadeTime).Eased(Ease.InSine))
            .Insert(trip - SoundTunnelFadeTime, trainSound.VolumeTo(0, SoundTunnelFadeTime).Eased(Ease.OutSine))
            .BindTo(Object)
            .OnComplete(() =>
            {
                // Only from here on can TriggerTrain send the train again.
                trainState = TrainState.Idle;
                trainSound.Stop();
                HideInTunnel();
            });
    }

    private void HideInTunnel()
    {
        Hide(trainOne);
        Hide(trainTwo);
        Hide(trainThree);

        // Compares world positions, although the trips move the train in local ones, so tunnelEnd
        // has to be a world X. Each car is tested by itself, which lets the train vanish car by
        // car.
        void Hide(SpriteRenderer car) => car.Enabled = car.Transform.Position.X > tunnelEnd;
    }

    private void OnStructure(object? sender, StructureEventArgs args)
    {
        if (args.EventType == StructureEventType.StructureConstructionCompleted
            && args.Structure.GetStructureType() == StructureType.GlobalNetwork)
            SetupTrain(args.Structure.Level);
    }

    private void OnMarch(object? sender, MarchEventArgs args)
    {
        if (args.eventType == MarchEventType.MarchStart && args.march.Intent == MarchIntent.Delivery)
            TriggerTrain();
    }

    private void OnNotification(object? sender, AbstractNotificationEvent args)
    {
        if (args is NetworkNotificationEvent { BaseNotification.source: NotificationSource.ReceivedDelivery })
            TriggerTrain();
    }
}
