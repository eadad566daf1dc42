namespace NetMessage;

/// <summary>
/// The score sheet of a single round, summed over its hole records; the band and shuttle counts are the round's counts of the
/// eSHOT_COMPENSATION kinds of the same names.
/// </summary>
public class SCOREINFO
{
    public int[] score = new int[9]; // score of each hole
    public bool[] holeInOne = new bool[9];
    public ushort niceShotCnt;
    public ushort perfectShotCnt;
    public ushort fairwayCnt;
    public ushort greenCnt;
    public ushort edgeCnt;
    public ushort chipinCnt;
    public ushort shuttle1;
    public ushort shuttle2;
    public ushort longDriveCnt;
    public byte totalShotCnt;
    public float bestDrive;
    public float bestChipin; // longest chip-in
    public float bestLongPutting;
    public byte holeInCnt; // holes holed out
    public byte approach1;
    public byte approach3;
    public byte approach5;
    public byte approach7;
    public byte approach10;
    public byte approach100;
    public byte putt1;
    public byte putt3;
    public byte putt5;
    public byte putt7;
    public byte putt10;
    public byte putt100;
    public byte longestTeeShotCnt;
    public byte fieldSkillGetCnt;
    public byte fieldSkillUseCnt;
}
