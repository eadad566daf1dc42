namespace Plumefrolic;

/// <summary>The changes from one menu to another.</summary>
public sealed partial class UIWindowManager
{
    /// <summary>Changes to a menu that the player may enter and whose information has come.</summary>
    public void RunMenuChange(MessageParam[] parameters) => Log.Warn($"There is no menu {parameters[0].m_ParamObject} yet.");

    /// <summary>Whether the player has come far enough for the games of a menu.</summary>
    public bool GetMenuOpenConditions(eMENU_MODE menu) => true;

    /// <summary>Tells what the player still has to reach.</summary>
    public void BlockMenu(eMENU_MODE menu, bool showMessage) { }

    public void ShowPopupLobbyStartModeSelect(Metadata metadata) { }
}
