using System.Collections;

namespace Plumefrolic;

/// <summary>Short messages that disappear by themselves.</summary>
public sealed partial class UIWindowManager
{
    /// <param name="closetime">In seconds; the default time if it isn't positive.</param>
    public void ShowInstancePopup([TextKey] string key, float delay = 0f, float closetime = -1f, bool isTopAlign = false) =>
        ShowInstancePopupText(CTextData.GetText(key), delay, closetime, isTopAlign);

    public void ShowInstancePopupText(string text, float delay = 0f, float closetime = -1f, bool isTopAlign = false) =>
        StartRoutine(ShowInstancePopupTextRoutine(text, delay, closetime, isTopAlign));

    IEnumerator ShowInstancePopupTextRoutine(string text, float delay, float closetime, bool isTopAlign)
    {
        if (delay != 0f) yield return Wait.Seconds(delay);
        ShowInstancePopup(PathData.UI_PREFAB_PATH, "UI_POPUP_Instant",
            new Metadata { { "text", text }, { "closetime", closetime }, { "isTopAlign", isTopAlign } });
    }

    /// <summary>Shows a text above a scene, which covers the menus and their popups.</summary>
    public IEnumerator ShowInstanceStoryPopupRoutine(string text, float delay, float closetime, bool isTopAlign, int chapter)
    {
        if (delay != 0f) yield return Wait.Seconds(delay);
        ShowOverlay15Popup(PathData.UI_PREFAB_PATH, "UI_TALK_SUMMARY",
            new Metadata { { "text", text }, { "closetime", closetime }, { "isTopAlign", isTopAlign }, { "chapter", chapter } });
    }
}
