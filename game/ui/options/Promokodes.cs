/*
 * Sends the code from a text field to the promo service. A verified reply updates the profile
 * first and then opens the reward window with the items from the same changes; any other outcome
 * shows an error. The field is remembered between request and reply, and is emptied in both cases.
 */
using GameItems;
using Halcyon.Promo;

namespace Grimwall;

/// <summary>Redeems a promo code and shows its reward.</summary>
public sealed class Promokodes
{
    private const string ERROR_KEY = "promokode_error";
    private const string PROMOKODE_KEY = "promo_header";
    private TextInput _inputField;

    public void Apply(TextInput field)
    {
        _inputField = field;
        string code = field.Text;
        // The header text standing in the field counts as no entry, so neither it nor an empty
        // field sends a request.
        if (code == "" || code == Texts.Get(PROMOKODE_KEY))
            return;
        if (!Checkout.IsReachable)
        {
            GlobalMessage.instance.Alive()?.ShowRefusal(Texts.Get("server_needed"));
            return;
        }
        PromoApi
            .GetPromo(code)
            .TellIfLate()
            .Subscribe(reply =>
            {
                Clear();
                // Both are needed, the verified status and a profile response, since the reward is
                // read from that response.
                if (reply is not { Status: PromoStatus.Verified, ProfileResponse: { } changes })
                {
                    Log.Info($"promokode error {reply.Status}");
                    ShowError();
                    return;
                }
                ServerActions.UpdateProfile(changes);
                UiSystem.Focus(null); // or the field, under the reward, would keep Enter for itself
                WindowsController.Show(WindowType.Reward, new WindowRewardParameters(changes.GetGameItems()));
            })
            .Otherwise(() =>
            {
                Clear();
                ShowError();
            });
    }

    private void Clear()
    {
        // The field may have been destroyed while the request was under way.
        if (_inputField.IsAlive())
            _inputField.Text = "";
    }

    private static void ShowError() => GlobalMessage.instance.Alive()?.ShowRefusal(Texts.Get(ERROR_KEY));
}
