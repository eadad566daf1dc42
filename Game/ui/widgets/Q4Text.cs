using System.Collections;

namespace Plumefrolic;

/// <summary>The standard label of the game, with the font of the player's language.</summary>
public class Q4Text : LocalizedText
{
    const int MinDenseSize = 18;
    const int AbsoluteMinSize = 10;

    string checkedText = "";
    GameOptionManager.eLanguage checkedLanguage;
    int templateMinSize = 1;

    protected override void OnCreated()
    {
        base.OnCreated();
        templateMinSize = MinSize;
    }

    protected override void OnEnabled()
    {
        SetLanguageFont();
        base.OnEnabled();
        CheckSizeLater();
    }

    public override void UpdateText()
    {
        SetLanguageFont();
        base.UpdateText();
    }

    public override void SetText(string newText)
    {
        if (newText == base.Content) return;
        SetContent(newText);
        if (Running) CheckSizeLater();
    }

    void CheckSizeLater()
    {
        if (MinSize != templateMinSize || HasDenseScript(Options.Language)) StartRoutine(CheckSize());
    }

    static bool HasDenseScript(GameOptionManager.eLanguage language) =>
        language is GameOptionManager.eLanguage.zhcn or GameOptionManager.eLanguage.zhtw or GameOptionManager.eLanguage.jpn;

    void SetLanguageFont() => Font = TextFontManager.Instance.GetFont(Options.Language);

    /// <summary>Prevents Chinese and Japanese characters from becoming too small to read, as long as the text fits.</summary>
    IEnumerator CheckSize()
    {
        yield return null;
        GameOptionManager.eLanguage language = Options.Language;
        if (base.Content == checkedText && language == checkedLanguage) yield break;
        (checkedText, checkedLanguage) = (base.Content, language);
        if (!HasDenseScript(language))
        {
            MinSize = templateMinSize;
            yield break;
        }
        float height = Rect.SizeDelta.Y;
        int maxSize = (int)FullSize, minSize = Math.Max(maxSize * 80 / 100, MinDenseSize);
        if (height / 1.5f < minSize) minSize = (int)(height / 1.5f);
        MinSize = Math.Max(MinSize, Math.Min(minSize, maxSize));
        if (GetHeightAt(MinSize) > height) MinSize = Math.Max(templateMinSize, AbsoluteMinSize);
    }
}
