namespace Plumefrolic;

/// <summary>A speech bubble above the head of the caddie in the lobby. It disappears by itself.</summary>
public sealed class UIPopupCaddieNotice : UIPopupBase
{
    const float DisplaySeconds = 3f;

    public UIRect m_RectTransform;
    public Q4Text m_Message;

    float remainingSeconds;

    public override void OnEnter(Metadata? metadata)
    {
        if (metadata.Get("textKey", "") is { Length: > 0 } key) m_Message.TextKey = key;
        else m_Message.text = metadata.Get("text", "");
        remainingSeconds = DisplaySeconds;
        Follow();
        base.OnEnter(metadata);
    }

    protected override void OnFrame()
    {
        if (!IsEntered) return;
        if ((remainingSeconds -= Clock.Delta) <= 0f) OnClose();
        else Follow();
    }

    /// <summary>Follows the caddie, because the camera may zoom meanwhile.</summary>
    void Follow()
    {
        if (LobbyStage.Current?.CaddieHead is { } head) m_RectTransform.AnchoredPosition = head;
    }
}

static class CaddieNoticeOpener
{
    /// <param name="text">The text itself; if empty, the text of the key is shown.</param>
    public static UIPopupBase? ShowCaddieNoticeTooltip(this UIWindowManager windows, string text = "", [TextKey] string textKey = "") =>
        windows.ShowInMenuPopup(PathData.UI_PREFAB_PATH, nameof(UIPopupCaddieNotice), text != ""
            ? new Metadata { { "text", text } } : new Metadata { { "textKey", textKey } });
}
