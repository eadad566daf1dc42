namespace Plumefrolic;

/// <summary>A message that the player confirms.</summary>
public sealed class UIMessageBoxOK : UISystemPopupBase
{
    public Q4Text m_Title;
    public Q4Text m_Message;
    public Q4Text m_OKButtonText;
    public SceneObject m_BtnClose;

    public Action? OnConfirmCallback { get; set; }

    public bool IsCloseButton { get; set; }

    public override void OnEnter(Metadata? metadata)
    {
        m_Title.TextKey = "GENERAL_GUIDE";
        OnConfirmCallback = metadata?.Get<Action>("onConfirmCallback");
        m_Message.text = TextOf(metadata?.Get<object>("message"));
        if (metadata?.Get<object>("buttonText") is { } button) m_OKButtonText.text = TextOf(button);
        else m_OKButtonText.TextKey = "800040";
        IsCloseButton = metadata.Get("isCloseButton", false);
        m_BtnClose.Active = IsCloseButton;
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
