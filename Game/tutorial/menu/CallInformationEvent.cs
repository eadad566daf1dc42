namespace Plumefrolic;

/// <summary>Makes a button tell more: about the open menu, or about something that it names.</summary>
public sealed class CallInformationEvent : Component
{
    public bool isMenuInformation;
    public string eventName = "";

    /// <summary>What the explanation of a menu waits for.</summary>
    public static string NameOf(eMENU_MODE menu) => $"INFORMATION_{menu}";

    static eMENU_MODE OpenMenu => UIWindowManager.Instance?.CurrentMenuBase?.MenuMode ?? eMENU_MODE.DEFAULT;

    public void OnClickCallInformationEvent() =>
        Quests.CheckTutorialStartType(eStartTutorialType.CALL_INFORMATION,
            called: isMenuInformation ? NameOf(OpenMenu) : eventName);
}
