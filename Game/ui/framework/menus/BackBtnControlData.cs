namespace Plumefrolic;

/// <summary>An exception for the back button: going back from one menu to the previous one leads to another menu instead.</summary>
public sealed class BackBtnControlData
{
    [ExcelKey("startMode")] public eMENU_MODE startMode;
    [ExcelKey("targetMode")] public eMENU_MODE targetMode;
    [ExcelKey("resultMenu")] public eMENU_MODE resultMenu;
}
