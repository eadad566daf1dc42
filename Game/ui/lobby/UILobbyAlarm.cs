namespace Plumefrolic;

/// <summary>The red dot on a button, while something new waits behind it.</summary>
public sealed class UILobbyAlarm : Component
{
    const float Interval = 1f;

    public ALARM_TYPE m_Type;
    public SceneObject m_Mark;

    float left;

    bool IsOn => m_Type switch
    {
        ALARM_TYPE.CHARACTER_ALARM => CharacterSlotManager.Instance.IsCharacterNotification,
        ALARM_TYPE.GEAR_ALARM => InventoryManager.Instance.IsInventoryNotification,
        ALARM_TYPE.COMPETITION_ALARM => CCompetitionManager.Instance.NotificationCompetition,
        ALARM_TYPE.CADDIE_ALARM => CharacterSlotManager.Instance.IsCaddieNotification,
        _ => false,
    };

    protected override void OnEnabled() => Refresh();

    protected override void OnFrame()
    {
        left -= Clock.RealDelta;
        if (left <= 0f) Refresh();
    }

    void Refresh() => (left, m_Mark.Active) = (Interval, IsOn);
}
