using System.Collections;

namespace Plumefrolic;

/// <summary>
/// Nearly every text of the game. It shows the text of a key in the player's language, or what it is told, or what a function says; a
/// refresh of its window brings a new language or a new value.
/// </summary>
public class Q4Text : Text
{
    const int LeastDenseSize = 18;
    const int LeastSize = 10;

    string checkedText = "";
    GameOptionManager.eLanguage checkedLanguage;
    int templateMinSize = 1;
    bool created;

    [TextKey] public string m_TextKey = "";

    /// <summary>Put before the text of the key.</summary>
    public string m_Prefix = "";

    public string TextKey
    {
        get => m_TextKey;
        set
        {
            m_TextKey = value;
            if (!string.IsNullOrEmpty(value)) SetText(m_Prefix + CTextData.GetText(value));
        }
    }

    public string Prefix { get => m_Prefix; set => m_Prefix = value; }

    /// <summary>Plain text. It takes the place of a key.</summary>
    public string text
    {
        get => base.Content;
        set
        {
            m_TextKey = "";
            SetText(value);
        }
    }

    /// <summary>Until the label is created, its template speaks: a text there stands beside the key, not in its place.</summary>
    public override string Content
    {
        get => base.Content;
        set
        {
            if (created) text = value;
            else SetContent(value);
        }
    }

    public Func<string>? UpdateTextCallback
    {
        get;
        set
        {
            field = value;
            if (value is not null) text = value();
        }
    }

    protected override void OnCreated() => (created, templateMinSize) = (true, MinSize);

    protected override void OnEnabled()
    {
        SetLanguageFont();
        TextKey = m_TextKey;
        StartRoutine(CheckSize());
    }

    /// <summary>Says again what the key, or the function, says now.</summary>
    public void UpdateText()
    {
        SetLanguageFont();
        TextKey = m_TextKey;
        if (UpdateTextCallback is { } callback) text = callback();
    }

    public void SetText(string newText)
    {
        if (newText == base.Content) return;
        SetContent(newText);
        if (Running && (MinSize != templateMinSize || WritesDensely(GameOptionManager.Instance.Language))) StartRoutine(CheckSize());
    }

    static bool WritesDensely(GameOptionManager.eLanguage language) =>
        language is GameOptionManager.eLanguage.zhcn or GameOptionManager.eLanguage.zhtw or GameOptionManager.eLanguage.jpn;

    void SetLanguageFont() => Font = TextFontManager.Instance.GetFont(GameOptionManager.Instance.Language);

    /// <summary>Keeps Chinese and Japanese signs from shrinking until nobody can read them, as long as the text fits.</summary>
    IEnumerator CheckSize()
    {
        yield return null;
        GameOptionManager.eLanguage language = GameOptionManager.Instance.Language;
        if (base.Content == checkedText && language == checkedLanguage) yield break;
        (checkedText, checkedLanguage) = (base.Content, language);
        if (!WritesDensely(language))
        {
            MinSize = templateMinSize;
            yield break;
        }
        float height = Rect.SizeDelta.Y;
        int least = Math.Max(MaxSize * 80 / 100, LeastDenseSize);
        if (height / 1.5f < least) least = (int)(height / 1.5f);
        MinSize = Math.Max(MinSize, Math.Min(least, MaxSize));
        if (HeightAt(MinSize) > height) MinSize = Math.Max(templateMinSize, LeastSize);
    }
}
