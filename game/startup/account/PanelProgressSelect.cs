/*
 * Shows two profiles side by side and reports the choice once a button is clicked: true for the
 * account's profile, false for the local one. Show takes the input and Complete releases it, so
 * the two must stay paired. Each PanelProfile fills its labels when its Account is set.
 */
using Halcyon.Auth;

namespace Grimwall;

/// <summary>Lets the player choose between the local profile and the one bound to his account.</summary>
public sealed class PanelProgressSelect : Overlay
{
    [FromTemplate]
    private Node _panel;

    [FromTemplate]
    private PanelProfile _social;

    [FromTemplate]
    private PanelProfile _local;
    private Action<bool>? _callback;

    public void Show(ShortUserResponse localAccount, ShortUserResponse socialAccount, Action<bool> callback)
    {
        TakeInput();
        _panel.Active = true;
        _local.Account = localAccount;
        _social.Account = socialAccount;
        _callback = callback;
    }

    public void OnSocialClick() => Complete(true);

    public void OnLocalClick() => Complete(false);

    /// <summary>
    /// Going back counts as keeping the local profile, so the caller gets an answer this way too.
    /// </summary>
    public override void BackBehaviour() => OnLocalClick();

    public void Complete(bool needAuthorization)
    {
        // The input is released before the callback, which may open another overlay.
        ReleaseInput();
        _panel.Active = false;
        _callback?.Invoke(needAuthorization);
    }
}

public sealed class PanelProfile : Component
{
    [FromTemplate]
    private Label _level;

    [FromTemplate]
    private Label _name;

    public ShortUserResponse Account
    {
        get;
        set
        {
            field = value;
            _name.Text = Texts.Plain(value.Name ?? "");
            _level.Text = $"{Texts.Get("0400")} {value.Level}";
        }
    }
}
