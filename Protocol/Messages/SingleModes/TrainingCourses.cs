namespace NetMessage;

public sealed class sGAME_REQ_TRAINING_COURSE_INFO : AsyncSocketClass;

public sealed class sGAME_ANS_TRAINING_COURSE_INFO : Answer
{
    public List<int> courseGroupList = [];
}

public sealed class sGAME_REQ_TRAINING_COURSE_BUY : AsyncSocketClass
{
    public int courseGroup;
}

public sealed class sGAME_ANS_TRAINING_COURSE_BUY : Answer
{
    public int courseGroup;
    public int remainMoney;
}
