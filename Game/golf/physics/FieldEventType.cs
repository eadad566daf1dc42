namespace Q4;

/// <summary>What a skill box on a hole can hold, and how likely it is to stand there.</summary>
public sealed class FieldEventType
{
    [ExcelKey("ID")] public int id;

    /// <summary>The skill line of the box; 0 lets chance decide.</summary>
    [ExcelKey("POS")] public int pos;
    [ExcelKey("RATE")] public int ratepercent;
    [ExcelKey("SKILL")] public string skillstr = "";

    /// <summary>The skills that the box can hold. None means any special skill.</summary>
    public readonly List<SKILL> skilllist = [];

    public void ParseSkills()
    {
        foreach (string name in skillstr.Split(' '))
            if (EnumNames.Of(typeof(SKILL)).TryGetValue(name, out object? member)
                && member is SKILL skill and not (SKILL.NONE or SKILL.RND) &&
                !skilllist.Contains(skill))
                skilllist.Add(skill);
    }
}
