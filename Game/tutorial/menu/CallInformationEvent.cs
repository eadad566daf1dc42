namespace Plumefrolic;

/// <summary>Makes a button explain the current menu, or the topic that it names.</summary>
public sealed class CallInformationEvent : Component
{
    public bool isMenuInformation;
    public string eventName = "";

    /// <summary>The name of the event that explains a menu.</summary>
    public static string GetEventName(eMENU_MODE menu) => $"INFORMATION_{menu}";

    static eMENU_MODE OpenMenu => UIWindowManager.Instance?.CurrentMenuBase?.MenuMode ?? eMENU_MODE.DEFAULT;

    public void OnClickCallInformationEvent() =>
        Quests.CheckTutorialStartType(eStartTutorialType.CALL_INFORMATION,
            topic: isMenuInformation ? GetEventName(OpenMenu) : eventName);
}
