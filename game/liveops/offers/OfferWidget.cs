/*
 * Gives offer cards a shared countdown and click sound, and leaves the tap to each kind. Init
 * stores the offer and starts the timer; when it runs out, the offer leaves OfferController's list
 * and the change is announced. OnEnable starts the timer again after the node was switched off.
 */
namespace Grimwall;

/// <summary>The card of one offer, with the time that it has left.</summary>
public abstract class OfferWidget : Component, IPointerClick
{
    [FromTemplate]
    protected Image image;

    [FromTemplate]
    private Label timer;

    [FromTemplate]
    private Label? sale;

    [FromTemplate]
    private AudioClip? clickSound;

    [FromTemplate]
    private Vector3 audioListenerPosition = new(384, 334, -300);
    private Routine? _countdown;
    protected UserOffer data;

    public string Title => Texts.Get(data.GetOfferName());

    public abstract void OnPointerClick(Pointer pointer);

    public virtual void Init(UserOffer offer)
    {
        data = offer;
        StartTimer(OfferController.RemoveFromAvailable);
    }

    /// <summary>The countdown has ended with the node, which is switched off while the server is away.</summary>
    protected override void OnEnable()
    {
        // Before Init there is no offer; the comparison with null is then false and no timer
        // starts.
        if (data?.CancellationTime > ServerDateTime.UTCTime)
            StartTimer(OfferController.RemoveFromAvailable);
    }

    private void StartTimer(Action<UserOffer> onEnd)
    {
        timer.Node.Active = true;
        StopRoutine(_countdown);
        // A card set up while hidden starts no routine here; OnEnable does it once the card
        // appears.
        if (Node.ActiveInScene)
            _countdown = StartRoutine(OfferController.CountDown(data, timer, onEnd));
    }

    protected void PlayClick() => Sound.PlayAt(clickSound, audioListenerPosition, GlobalVariables.SoundsF);
}

public sealed class OfferWidgetCommon : OfferWidget
{
    public override void OnPointerClick(Pointer pointer)
    {
        PlayClick();
        WindowsController.Show(WindowType.Offer, new ParametersOffer(data));
    }
}
