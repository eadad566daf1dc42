namespace Plumefrolic;

/// <summary>
/// A question with two answers. Their callbacks decide what happens, and whether the popup closes. The question comes from the template if
/// none is passed.
/// </summary>
public sealed class UIPopupBasic2Buttons : UIPopupBase
{
    [Optional] public Q4Text? title;
    [Optional] public Q4Text? message;
    [Optional] public Button? leftButton;
    [Optional] public Button? rightButton;
    [Optional] public Q4Text? leftButtonText;
    [Optional] public Q4Text? rightButtonText;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        SetTextFromMetadata(title, metadata, "title");
        SetTextFromMetadata(message, metadata, "message");
        SetTextFromMetadata(leftButtonText, metadata, "leftButtonText");
        SetTextFromMetadata(rightButtonText, metadata, "rightButtonText");
        leftButton?.Object.Active = metadata is not null;
        Bind(leftButton, metadata?.Get<Action<UIPopupBase>>("leftButtonCallback"));
        Bind(rightButton, metadata is null ? static popup => popup.OnClose() : metadata.Get<Action<UIPopupBase>>("rightButtonCallback"));
    }

    static void SetTextFromMetadata(Q4Text? label, Metadata? metadata, string key)
    {
        if (metadata?.Get<string>(key) is { } text) label?.SetKeyOrText(text);
    }

    void Bind(Button? button, Action<UIPopupBase>? callback)
    {
        button?.Clicked.Clear();
        if (callback is not null) button?.Clicked.Add(() => callback(this));
    }
}
