namespace Plumefrolic;

/// <summary>An exception for ways back: from one menu to the menu before it leads somewhere else.</summary>
public sealed class BackBtnControlData
{
    [ExcelKey("startMode")] public eMENU_MODE startMode;
    [ExcelKey("targetMode")] public eMENU_MODE targetMode;
    [ExcelKey("resultMenu")] public eMENU_MODE resultMenu;
}
