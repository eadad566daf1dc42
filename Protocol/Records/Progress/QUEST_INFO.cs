namespace NetMessage;

public class QUEST_INFO
{
    public sbyte[] completedList = new sbyte[250];
}
