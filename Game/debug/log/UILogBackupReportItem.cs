namespace Plumefrolic;

/// <summary>The log of an earlier session.</summary>
public sealed class UILogBackupReportItem : Component
{
    public Q4Text m_titleText;

    string m_filePath = "";

    public string LogFileName
    {
        set
        {
            m_filePath = value;
            m_titleText.text = Path.GetFileNameWithoutExtension(value);
        }
    }

    public void OnClick() => NativePlugin.ShareLink($"{m_titleText.text}::{File.ReadAllText(m_filePath)}");
}
