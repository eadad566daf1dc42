namespace NetMessage;

/// <summary>Progress in an event mode.</summary>
public class EVENT_MODE_INFO
{
    public byte clearedStage;
    public bool completed; // all stages cleared
    public DBTIMESTAMP closeTime = new(); // when the event mode closes
}
