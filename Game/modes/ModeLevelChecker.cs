namespace Plumefrolic;

/// <summary>Remembers on the device which modes a player has been to.</summary>
public static class ModeLevelChecker
{
    const string MODE_OPEN = "ModeOpen";

    public static string GetModeSaveKey(eMENU_MODE menuMode) => $"{LoginData.Instance.playerID}{WebDefine.cur_type}{MODE_OPEN}{menuMode}";
}
