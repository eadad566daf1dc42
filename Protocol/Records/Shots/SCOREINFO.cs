namespace NetMessage;

/// <summary>
/// The score sheet of a single round, summed over its hole records; the band and shuttle counts are the round's counts of the
/// eSHOT_COMPENSATION kinds of the same names.
/// </summary>
public class SCOREINFO
{
    public int[] score = new int[9]; // score of each hole (MAX_SINGLE_GAME_HOLE)
    public bool[] holeInOne = new bool[9]; // hole in one on each hole
    public ushort niceShotCnt;
    public ushort perfectShotCnt;
    public ushort fairwayCnt;
    public ushort greenCnt;
    public ushort edgeCnt;
    public ushort chipinCnt;
    public ushort shuttle1; // shots counted under the shot compensation SHUTTLE_1
    public ushort shuttle2; // shots counted under the shot compensation SHUTTLE_2
    public ushort longDriveCnt;
    public byte totalShotCnt;
    public float bestDrive;
    public float bestChipin; // longest chip-in
    public float bestLongPutting; // longest putt
    public byte holeInCnt; // holes holed out
    public byte approach1; // shots counted under the shot compensation APPROACH_1
    public byte approach3; // shots counted under the shot compensation APPROACH_3
    public byte approach5; // shots counted under the shot compensation APPROACH_5
    public byte approach7; // shots counted under the shot compensation APPROACH_7
    public byte approach10; // shots counted under the shot compensation APPROACH_10
    public byte approach100; // shots counted under the shot compensation APPROACH_100
    public byte putt1; // shots counted under the shot compensation PUTT_1
    public byte putt3; // shots counted under the shot compensation PUTT_3
    public byte putt5; // shots counted under the shot compensation PUTT_5
    public byte putt7; // shots counted under the shot compensation PUTT_7
    public byte putt10; // shots counted under the shot compensation PUTT_10
    public byte putt100; // shots counted under the shot compensation PUTT_100
    public byte longestTeeShotCnt;
    public byte fieldSkillGetCnt; // field skills picked up
    public byte fieldSkillUseCnt;
}
