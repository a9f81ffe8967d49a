/*
 * Writes a balance as text and plays an effect when it changes. ChangeCurrency gathers the changes
 * of a frame, and Animate then moves and fades in the change label. When that fade ends, Count
 * steps the number from the old balance to the new one while the icon changes its alpha. Reset
 * clears the effect before a new one starts and on disabling.
 */
using System.Globalization;

namespace Grimwall;

/// <summary>Shows the balance of one currency, and animates gains and spending.</summary>
public sealed class UserCurrencyFrame : Component
{
    [FromTemplate]
    private Label _valueLabel;

    [FromTemplate]
    private Label _changeLabel;

    [FromTemplate]
    private Image _currencyImage;

    [FromTemplate]
    private ItemType _currency;

    [FromTemplate]
    private AudioClip? _cashSound;

    [FromTemplate]
    private Rect _changeValueStartPos;

    [FromTemplate]
    private Rect _changeValueEndPos;

    [FromTemplate]
    private float _animationTime = 1.5f;

    [FromTemplate]
    private float _firstStepLenghtPercent = 0.4f;

    [FromTemplate]
    private int _counterStepsCount = 20;

    [FromTemplate]
    private float _imageStartAlpha = 1;

    [FromTemplate]
    private float _imageBrightAlpha = 1;

    [FromTemplate]
    private float _imageDarkAlpha = 0.4f;

    private float _counterStepTime;
    private Routine? _cashCountRoutine;
    private Routine? _extraValueWaiter;
    private int _oldValue;
    private int _newValue;

    /// <summary>
    /// The invariant culture groups digits with commas, which become spaces: 1234567 is shown as 1
    /// 234 567.
    /// </summary>
    public void UpdateValue(int value) =>
        _valueLabel.Text = value.ToString("#,0", CultureInfo.InvariantCulture).Replace(',', ' ');

    /// <summary>All changes of one frame are shown as one.</summary>
    public void ChangeCurrency(int before, int now)
    {
        _newValue = now;
        // While the waiter runs, only the new balance is replaced and the first old one is kept.
        // Changes from 100 to 150 and from 150 to 120 thus play as one of -20.
        if (_extraValueWaiter is { IsDone: false })
            return;
        _oldValue = before;
        _extraValueWaiter = StartRoutine(WaitForMore());
    }

    private IEnumerator WaitForMore()
    {
        yield return null;
        Animate(_oldValue, _newValue);
    }

    private void Animate(int before, int now)
    {
        int change = now - before;
        _changeLabel.Text = (change > 0 ? "+" : "") + change.ToString(CultureInfo.InvariantCulture);
        (Rect from, Rect to) =
            change > 0 ? (_changeValueEndPos, _changeValueStartPos) : (_changeValueStartPos, _changeValueEndPos);
        // With the defaults, a step lasts 1.5 / 20 = 0.075 seconds, and the label fades in for 1.5
        // * 0.4 = 0.6 seconds and out for the remaining 0.9.
        _counterStepTime = _animationTime / _counterStepsCount;
        float firstFade = _animationTime * _firstStepLenghtPercent;
        // Has to precede the fades below, since it stops colour tweens and makes the label
        // transparent.
        Reset();
        _changeLabel.AnchoredPosition = from.AnchoredPosition;
        _changeLabel.MoveTo(to.AnchoredPosition, _animationTime);
        _changeLabel
            .FadeTo(1, firstFade, realTime: false)
            .Then(() =>
            {
                _changeLabel.FadeTo(0, _animationTime - firstFade, realTime: false);
                StopRoutine(_cashCountRoutine);
                _cashCountRoutine = StartRoutine(Count(before, now, change));
                InterfaceSoundController.Instance?.PlaySound(_cashSound, change > 0 ? 1 : 0.5f);
            });
    }

    private void Reset()
    {
        StopRoutine(_cashCountRoutine);
        Tween.Stop(_changeLabel, "color");
        Tween.Stop(_currencyImage, "color");
        _changeLabel.Alpha = 0;
        _currencyImage.Alpha = _imageStartAlpha;
    }

    private IEnumerator Count(int start, int now, int change)
    {
        // The division drops the remainder: a change of 50 in 20 steps gives 2, so the loop ends
        // 38 above the start and the last UpdateValue makes up the rest. A change smaller than the
        // step count gives 0, and the step becomes 1 or -1.
        int sign = Math.Sign(change),
            step = _counterStepsCount == 0 ? 0 : change / _counterStepsCount;
        if (step == 0)
            step = sign;
        UpdateValue(start);
        _currencyImage
            .FadeTo(sign > 0 ? _imageBrightAlpha : _imageDarkAlpha, _animationTime / 2, realTime: false)
            .Then(() => _currencyImage.FadeTo(_imageStartAlpha, _animationTime / 2, realTime: false));
        for (int i = 0; i < _counterStepsCount; i++)
        {
            int value = start + i * step;
            // Holds the new balance once the steps pass it: from 100 to 105, the value 106 is
            // shown as 105. Multiplying by the sign makes the same test work for a loss.
            UpdateValue((value - now) * sign > 0 ? now : value);
            yield return Yielders.WaitForSeconds(_counterStepTime);
        }
        UpdateValue(now);
    }

    public void OpenMarket()
    {
        if (Offline.Settings.IsOffline)
            return;
        WindowsController.Show(
            WindowType.Market,
            new ParametersMarket(
                _currency == ItemType.HardCurrency ? CategoryMarket.Gold : CategoryMarket.Credits,
                null
            )
        );
    }

    protected override void OnDisable()
    {
        StopAllRoutines();
        // Stopping the routines doesn't restore the label and the icon, so their tweens are ended
        // and their alphas set back here.
        Reset();
    }
}
