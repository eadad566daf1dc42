namespace NetMessage;

/// <summary>One stage of the clan-war map with its special rules and course conditions.</summary>
public class CLUB_WAR_MAP
{
    public int stageGroupId;
    public int stageId;
    public byte spendLimit; // consumable limit of the stage
    public List<int> specialRules = []; // special rule ids in force
    public List<CLUB_WAR_COURSE_ENVIRONMENT> courseInfos = []; // conditions of each hole
}
