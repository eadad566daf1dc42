namespace Plumefrolic;

/// <summary>A message that the player confirms.</summary>
public sealed class UIMessageBoxOK : UISystemPopupBase
{
    public Q4Text m_Title;
    public Q4Text m_Message;
    public Q4Text m_OKButtonText;
    public SceneObject m_BtnClose;

    public Action? OnConfirmCallback { get; private set; }

    /// <summary>The player may also close the box, and then nothing follows.</summary>
    public bool IsCloseButton { get; private set; }

    /// <summary>Says what follows, at once: another message may come before this one is seen.</summary>
    public void Lead(Action? confirmed, bool mayClose) => (OnConfirmCallback, IsCloseButton, m_BtnClose.Active) = (confirmed, mayClose, mayClose);

    public override void OnEnter(Metadata? metadata)
    {
        m_Title.TextKey = "GENERAL_GUIDE";
        m_Message.text = TextOf(metadata?.Get<object>("message"));
        if (metadata?.Get<object>("buttonText") is { } button) m_OKButtonText.text = TextOf(button);
        else m_OKButtonText.TextKey = "800040";
        base.OnEnter(metadata);
    }

    /// <summary>Some give the text, others its key.</summary>
    static string TextOf(object? given) =>
        given?.ToString() is not { } text ? "" : CTextData.HasTextKey(text) ? CTextData.GetText(text) : text;

    /// <summary>Closes first: the callback may have something else to say, which takes this same box.</summary>
    void OnClickConfirm()
    {
        Action? confirmed = OnConfirmCallback;
        OnClose();
        confirmed?.Invoke();
    }

    void OnClickClose() => OnClose();

    /// <summary>The back key confirms, unless there is a button to close the box with.</summary>
    public override bool TouchBackButtonClose()
    {
        if (IsCloseButton) return true;
        OnClickConfirm();
        return false;
    }
}
