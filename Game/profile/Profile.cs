namespace Plumefrolic;

/// <summary>A player's golf records.</summary>
public sealed class Profile
{
    public GAME_RECORD playerInfo = new();

    /// <summary>By the course's number.</summary>
    public readonly Dictionary<int, COURSE_RECORD> courseDic = [];

    public PuttData puttData = new();
    public PuttData puttData_useGuide = new();
    public ChipInData chipInData = new();
    public ChipInData chipInData_useSkill = new();
}
