namespace Plumefrolic;

/// <summary>A toggle with a badge.</summary>
public sealed class Q4AlarmToggle : Q4Toggle
{
    [Optional] public SceneObject? alarmObject;

    public bool alarmActive
    {
        get => alarmObject is { ActiveInScene: true };
        set
        {
            if (alarmObject != null) alarmObject!.Active = value;
        }
    }
}
