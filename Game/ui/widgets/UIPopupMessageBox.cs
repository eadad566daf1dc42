namespace Plumefrolic;

/// <summary>A message whose callback runs once, however the box is closed.</summary>
public sealed class UIPopupMessageBox : UIPopupBase
{
    public Q4Text m_title;
    public Q4Text m_message;

    bool m_isInvokeCallback;

    public Action<UIPopupBase>? OnClickConfirmCallback { get; private set; }

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_title.text = metadata.Get(RESERVED_WORD_TITLE, "");
        m_message.text = metadata.Get(RESERVED_WORD_MESSAGE, "");
        OnClickConfirmCallback = metadata?.Get<Action<UIPopupBase>>(RESERVED_WORD_CONFIRM_CALLBACK);
        m_isInvokeCallback = false;
    }

    void OnClickConfirm() => Confirm();

    void OnClickButton() => Confirm();

    void OnClickClose() => Confirm();

    /// <summary>The callback decides whether the popup closes. Without one, it always does.</summary>
    void Confirm()
    {
        if (OnClickConfirmCallback is null) OnClose();
        else InvokeCallbackOnce();
    }

    void InvokeCallbackOnce()
    {
        if (m_isInvokeCallback) return;
        m_isInvokeCallback = true;
        OnClickConfirmCallback?.Invoke(this);
    }

    public override void OnClose()
    {
        base.OnClose();
        InvokeCallbackOnce();
    }
}
