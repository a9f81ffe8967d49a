namespace Grimwall;

/// <summary>What a network earned with one showing, in millionths of its currency.</summary>
public sealed record AdRevenue(long Micros, string CurrencyCode, string Precision);

/// <summary>One of the game's own adverts, as the adapters see it: loaded once, shown once.</summary>
public sealed class Advert(AdType type)
{
    public const string NetworkName = "Grimwall";

    public event Action Loaded = delegate { };
    public event Action<string> FailedToLoad = delegate { };
    public event Action<string> FailedToShow = delegate { };

    /// <summary>Raised just before <see cref="Closed"/>, when a rewarded advert has run to its end.</summary>
    public event Action RewardEarned = delegate { };
    public event Action Closed = delegate { };

    /// <summary>Never raised: the game's own adverts earn nothing.</summary>
    public event EventHandler<AdRevenue> Paid = delegate { };

    /// <summary>Whether it advertises something that the player lacks, instead of anything.</summary>
    public bool IsPersonalised { get; set; } = AdvertisingViewer.AdsConsent;

    /// <summary>Answers in the next frame. There are no adverts without the services, as nobody could pay for them.</summary>
    public void Load() =>
        Tasks.Post(() =>
        {
            if (Connection.IsExist)
                Loaded();
            else
                FailedToLoad("The services can't be reached");
        });

    public void Show()
    {
        if (Overlay.Top is AdvertPlayer)
            FailedToShow("Another advert is playing");
        else
            AdvertPlayer.Play(type, AdvertSubject.Choose(IsPersonalised), OnPlayed);
    }

    private void OnPlayed(bool toItsEnd)
    {
        if (toItsEnd && type == AdType.Rewarded)
            RewardEarned();
        Closed();
    }
}
