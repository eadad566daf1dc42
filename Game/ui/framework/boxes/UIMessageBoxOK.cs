namespace Plumefrolic;

/// <summary>A message that the player confirms.</summary>
public sealed class UIMessageBoxOK : UISystemPopupBase
{
    public Q4Text m_Title;
    public Q4Text m_Message;
    public Q4Text m_OKButtonText;
    public SceneObject m_BtnClose;

    /// <summary>Disables the button if the player doesn't have enough money.</summary>
    public bool CanConfirm { set => m_OKButtonText.Object.Get<Q4Button>()!.Interactable = value; }

    Action? confirmAction;

    /// <summary>Runs after any answer, because the game may be waiting for it.</summary>
    public Action? AnyAnswerAction { get; private set; }

    /// <summary>Sets the actions, before the box is visible, because another message may replace it earlier.</summary>
    /// <param name="hasCloseButton">Whether the player can also close the box, so that the requested action doesn't happen.</param>
    public void SetActions(Action? pendingActions, Action? onConfirm, bool hasCloseButton)
    {
        (AnyAnswerAction, confirmAction) = hasCloseButton ? (pendingActions, onConfirm) : (pendingActions + onConfirm, null);
        m_BtnClose.Active = hasCloseButton;
    }

    public override void OnEnter(Metadata? metadata)
    {
        m_Title.TextKey = "GENERAL_GUIDE";
        m_Message.SetKeyOrText($"{metadata?.Get<object>("message")}");
        m_OKButtonText.SetKeyOrText($"{metadata?.Get<object>("buttonText") ?? "800040"}");
        CanConfirm = true;
        base.OnEnter(metadata);
    }

    void OnClickConfirm() => CloseAndRun(AnyAnswerAction + confirmAction);

    void OnClickClose() => CloseAndRun(AnyAnswerAction);

    /// <summary>Closes the box first, because the next action may need it for another message.</summary>
    void CloseAndRun(Action? action)
    {
        OnClose();
        action?.Invoke();
    }

    /// <summary>The back key confirms, unless there is a button to close the box with.</summary>
    public override bool TouchBackButtonClose()
    {
        if (m_BtnClose.Active) OnClickClose();
        else OnClickConfirm();
        return false;
    }
}
