namespace Plumefrolic;

/// <summary>The logs of a tester's last sessions.</summary>
public sealed class UILogReport : Component
{
    const int MAX_PAST_LOG_LENGTH = 20;

    /// <summary>Holds the logs; the first one is the template.</summary>
    public SceneObject m_pastReportRoot;

    [CheatMenu("Cheat/Log/Last games")]
    static void Open() => Cheat.Toggle(nameof(UILogReport));

    protected override void OnEnabled()
    {
        string[] files = [.. LogBackupManager.Files.Take(MAX_PAST_LOG_LENGTH)];
        List<UILogBackupReportItem> rows = UIUtil.ResizeChildren<UILogBackupReportItem>(m_pastReportRoot.Transform, files.Length);
        for (int i = 0; i < files.Length; i++) rows[i].LogFileName = files[i];
    }

    public void OnClickClose() => Object.Active = false;
}
