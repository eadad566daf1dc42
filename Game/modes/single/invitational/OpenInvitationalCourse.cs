namespace Plumefrolic;

/// <summary>Where the two rounds of the open invitational are played, and by how many golfers.</summary>
public sealed class OpenInvitationalCourse
{
    [ExcelKey("COURSE_ID")] public uint courseId;
    [ExcelKey("GAME_RULE")] public eGAME_RULE GAME_RULE;
    [ExcelKey("NEED_CHARACTER_MIN")] public uint needCharacterMin;
    [ExcelKey("NEED_CHARACTER_MAX")] public uint needCharacterMax;
    [ExcelKey("STAGE_1")] public uint stage1_Id;
    [ExcelKey("STAGE_2")] public uint stage2_Id;

    /// <param name="round">0 or 1.</param>
    public uint GetStage(int round) => round == 0 ? stage1_Id : stage2_Id;
}
