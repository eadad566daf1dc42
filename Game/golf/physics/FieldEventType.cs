namespace Q4;

/// <summary>The contents of a skill box on a hole, and its probability.</summary>
public sealed class FieldEventType
{
    [ExcelKey("ID")] public int id;

    /// <summary>The number of the skill line; 0 for a random one.</summary>
    [ExcelKey("POS")] public int pos;
    [ExcelKey("RATE")] public int ratepercent;
    [ExcelKey("SKILL")] public string skillstr = "";

    /// <summary>The skills that the box can contain. If empty, any special skill.</summary>
    public readonly List<SKILL> skilllist = [];

    public void ParseSkills()
    {
        foreach (string name in skillstr.Split(' '))
            if (EnumNames.GetMembers(typeof(SKILL)).TryGetValue(name, out object? member)
                && member is SKILL skill and not (SKILL.NONE or SKILL.RND) &&
                !skilllist.Contains(skill))
                skilllist.Add(skill);
    }
}
