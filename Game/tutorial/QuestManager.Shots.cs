namespace Plumefrolic;

/// <content>Lessons may begin when the golfer aims.</content>
public sealed partial class QuestManager : IShotListener
{
    void IShotListener.OnAddress(CPlayer golfer) => CheckTutorialStartType(eStartTutorialType.ADDRESS);
}
