/*
 * Lets the player edit his nickname and sends it to the server. Show fills the field with the
 * present name, OnTextChange swaps the active button for the disabled one while the text equals
 * that name, and a click or a submit leads to OnChangeClick. The name is stored locally once the
 * server has accepted it.
 */
namespace Grimwall;

/// <summary>The pop-up in which the player changes his nickname.</summary>
public sealed class PopupNicknameChange : WindowBase
{
    private const float MESSAGE_TIME = 3;

    [FromTemplate]
    private TextInput _input;

    [FromTemplate]
    private Node _changeButton;

    [FromTemplate]
    private Node _disabledButton;
    private string _oldNickname = "";

    public override WindowType Type => WindowType.NicknameChange;

    public override void Show()
    {
        base.Show();
        _oldNickname = GameParams.Name.Value ?? "";
        _input.Text = _oldNickname;
        // Called by hand so that the buttons start in the right state: the text equals the old
        // name, so the change button is off.
        OnTextChange(_oldNickname);
        _input.Focus();
        _input.SelectAll();
    }

    public void OnTextChange(string text)
    {
        _changeButton.Active = text != _oldNickname;
        _disabledButton.Active = !_changeButton.Active;
    }

    public void OnSubmit(string text)
    {
        // Submitting from the keyboard obeys the same condition as the button, so an unchanged
        // name isn't sent.
        if (_changeButton.Active)
            OnChangeClick();
    }

    public void OnChangeClick()
    {
        // Checked after the preparation, because a text that isn't empty may become so there.
        string name = _input.Text.PrepareForPublication();
        if (name == "")
        {
            Refuse("0188");
            return;
        }
        if (!Checkout.IsReachable)
        {
            Refuse("server_needed");
            return;
        }
        CoreApi
            .ChangeNick(name)
            .TellIfLate()
            .Subscribe(error =>
            {
                if (error != ErrorCode.NotError)
                {
                    Refuse("nickname_refused");
                    return;
                }
                GameParams.Name.Value = name;
                GlobalVariables.SetNewPlayerNickname(name);
                _oldNickname = name;
                PropManager.SendGlobalMessage(Texts.Get("0800"), MESSAGE_TIME);
                // The reply may come after the pop-up is gone; the name is kept even then, and
                // only the closing is skipped.
                if (this.IsAlive())
                    WindowsController.Close(this);
            })
            .Otherwise(() => Refuse("nickname_refused"));
    }

    private static void Refuse(string why) => GlobalMessage.instance.Alive()?.ShowRefusal(Texts.Get(why), MESSAGE_TIME);
}
