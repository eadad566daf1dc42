namespace Plumefrolic;

/// <summary>Shows the text of a key on the plain label of the same object.</summary>
public sealed class TLocalText : Component
{
    [TextKey] public string m_TextKey = "";
    public string m_Prefix = "";

    public string key
    {
        get => m_TextKey;
        set
        {
            m_TextKey = value;
            UpdateText();
        }
    }

    public string Prefix { get => m_Prefix; set => m_Prefix = value; }

    protected override void OnCreated() => UpdateText();

    protected override void OnEnabled() => UpdateText();

    public void UpdateText() => SetPlainText(string.IsNullOrEmpty(m_TextKey) ? "" : m_Prefix + CTextData.GetText(m_TextKey));

    /// <summary>The text stays until the label is shown again or refreshed.</summary>
    public void SetPlainText(string text)
    {
        if (Object.Get<Text>() is { } label) label.Content = text;
    }
}
