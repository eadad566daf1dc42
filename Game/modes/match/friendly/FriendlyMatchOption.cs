using System.Globalization;

namespace Plumefrolic;

/// <summary>What a room of friends will play.</summary>
public class FriendlyMatchOption
{
    const int StageIdLength = 5, CourseIdLength = 3;

    /// <summary>A row of the course profiles; 0 for any course.</summary>
    public int courseIdx;

    public eGAME_RULE gameRule;
    public int playHoleCnt;
    public int teeCnt;
    public eWIND_VELOCITY windSpeed;
    public eHOLE_CUP_DIFFICULTY holeCupLocation;
    public bool useItem;
    public bool useSkill;
    public List<int> specialRuleIDList = [];

    /// <summary>The chosen rules by the place of their group on the screen.</summary>
    public Dictionary<int, List<int>> specialRuleForRoomMaster = [];

    public FriendlyMatchOption() => Init();

    public virtual void Init()
    {
        (courseIdx, playHoleCnt, teeCnt) = (0, 1, 1);
        (gameRule, windSpeed, holeCupLocation) = (eGAME_RULE.MATCH, eWIND_VELOCITY.SLOW, eHOLE_CUP_DIFFICULTY.EASY);
        (useItem, useSkill) = (false, false);
        specialRuleIDList = [];
        specialRuleForRoomMaster = [];
    }

    public void Copy(FriendlyMatchOption option)
    {
        (courseIdx, playHoleCnt, teeCnt) = (option.courseIdx, option.playHoleCnt, option.teeCnt);
        (gameRule, windSpeed, holeCupLocation) = (option.gameRule, option.windSpeed, option.holeCupLocation);
        (useItem, useSkill) = (option.useItem, option.useSkill);
        specialRuleIDList = [.. option.specialRuleIDList];
        specialRuleForRoomMaster = option.specialRuleForRoomMaster.ToDictionary(slot => slot.Key, slot => slot.Value.ToList());
        Changes.Mark();
    }

    /// <summary>A stage for the chosen course and tee. If any course is allowed, one is drawn at random.</summary>
    public int PickStageId()
    {
        CCourseProfileData[] courses = [.. CCourseProfile.Instance.GetAllCourseProfile().Values
            .Where(course => courseIdx < 1 ? course.HasTee(teeCnt) : course.mIndex == courseIdx)];
        return courses.Length == 0 ? 0 : (int)courses[RandomSource.Shared.Range(0, courses.Length)].GetStageId(teeCnt);
    }

    /// <summary>Copies the settings sent by the room's owner.</summary>
    public void Setting(sGAME_NOT_ROOM_SETTING msg)
    {
        string stage = $"{msg.stageId}";
        if (stage.Length != StageIdLength)
        {
            Log.Error("Invaild StageId");
            return;
        }
        uint course = uint.Parse(stage[..CourseIdLength], CultureInfo.InvariantCulture);
        foreach (CCourseProfileData profile in CCourseProfile.Instance.GetAllCourseProfile().Values)
            if (profile.courseIdx == course) courseIdx = profile.mIndex;
        teeCnt = int.Parse(stage[CourseIdLength..], CultureInfo.InvariantCulture);
        (gameRule, playHoleCnt, windSpeed, holeCupLocation) = (eGAME_RULE.MATCH, msg.playHoleCnt, msg.windVelocity, msg.holeCup);
        (useItem, useSkill) = (msg.possibleUseSpendItem, msg.appearFieldSkill);
        specialRuleIDList = [.. msg.specialRules];
        SetSpecialRuleForRoomMaster();
        if (msg.randCourse) courseIdx = 0;
        Changes.Mark();
    }

    /// <summary>Sorts the chosen rules into the groups of the screen.</summary>
    public void SetSpecialRuleForRoomMaster() =>
        specialRuleForRoomMaster = specialRuleIDList.GroupBy(FriendlyMatches.GetSpecialRuleSlot)
            .ToDictionary(slot => slot.Key, slot => slot.ToList());

    /// <summary>What a new room for several begins with.</summary>
    public void InitSpecialRule()
    {
        specialRuleForRoomMaster = FriendlyMatches.GetDefaultMultiSpecialRuleIDList().Index()
            .Where(slot => slot.Item.Rules.Count > 0).ToDictionary(slot => slot.Index, slot => slot.Item.Rules);
        specialRuleIDList = GetSpecialRuleIDList();
    }

    public List<int> GetSpecialRuleIDList() => [.. specialRuleForRoomMaster.Values.SelectMany(rules => rules).Distinct()];
}
