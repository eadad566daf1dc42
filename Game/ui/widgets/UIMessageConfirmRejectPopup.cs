namespace Q4;

/// <summary>A yes-or-no question, which can show a price for the yes. Exactly one of the two actions runs.</summary>
public sealed class UIMessageConfirmRejectPopup : UIPopupBase
{
    public Q4Text titleText;
    public Q4Text messageText;
    public Q4Button OKButton;
    public Q4Text OKButtonText;
    public Q4Button CancelButton;
    public Q4Text CancelButtonText;
    public SceneObject payButton;
    public Image needPayIamge;
    public Q4Text needPayAmount;

    Action? confirmAction;
    Action? rejectAction;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        if (metadata is null) return;
        titleText.TextKey = metadata.Get("titleTextKey", "");
        messageText.SetKeyOrText(metadata.Get("messageTextKey", ""));
        SetInfo(metadata, metadata.Get("OKButtonMsgTextKey", ""), metadata.Get<Action>("confirmAction"),
            metadata.Get("CancelButtonMsgTextKey", ""), metadata.Get<Action>("rejectAction"));
    }

    public void SetInfo(Metadata metadata, string OKButtonMsgTextKey, Action? confirm, string CancelButtonMsgTextKey, Action? reject)
    {
        bool hasPrice = metadata.ContainsKey("PaymentType");
        payButton.Active = hasPrice;
        OKButtonText.Enabled = !hasPrice;
        if (hasPrice)
        {
            UIUtil.ShowPictureLater(
                CUtil.GetRewardIconImageName(metadata.Get("PaymentType", eITEM_TYPE.CASH), metadata.Get("PaymentID", 0), 0), needPayIamge);
            needPayAmount.text = $"x{metadata["PaymentAmount"]}";
        }
        (confirmAction, rejectAction) = (confirm, reject);
        OKButtonText.TextKey = OKButtonMsgTextKey;
        CancelButtonText.TextKey = CancelButtonMsgTextKey;
        CancelButton.Object.Active = reject is not null;
    }

    void OnClickConfirm() => CloseAndRun(confirmAction);

    void OnClickReject() => CloseAndRun(rejectAction);

    /// <summary>
    /// Closing the popup after an answer doesn't count as a no. The action runs last, because it may open another question.
    /// </summary>
    void CloseAndRun(Action? action)
    {
        (confirmAction, rejectAction) = (null, null);
        base.OnClose();
        action?.Invoke();
    }

    public override void OnClose() => CloseAndRun(rejectAction);
}
