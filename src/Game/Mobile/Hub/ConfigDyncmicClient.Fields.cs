namespace Game;

public sealed partial class ConfigDyncmicClient
{
    public List<string> weapon1_ad_list1 = ["ak:0"], unlock_ad_infantrys_list = [];
    public int victoryPoints;
    public bool NetworkMode = true;
    public int NetworkModeUnlockMatchCount = 3;
    public string version = "", version_msg = "", str_loadout = "", url = "", newGameImageURL = "", newGameClickURL = "", tip = "";
    public bool show_close;

    // Which kinds of advertisements there are.
    public bool EnableADBanner = true, EnableADFullScreen = true, EnableADReward = true, EnableAdAutoFire = true, EnableGameLoginAD = true;
    public bool EnableNewChaPing = true, EnableXinXiLiu, EnableADSplash = true;

    // The networks' own names for the places that show advertisements.
    public string UmengCode = "", CSJID = "", CSJBanner = "", CSJReward = "", CSJInterstitial = "", CSJNewFull = "", CSJAppKey = "";
    public string CSJStimulateAppPos = "", CSJFullAppPos = "", CSJBannerAppPos = "", CSJDialogADAppPos = "", CSJNewChaPing = "";
    public int GDTBanner, GDTReward, GDTInterstitial, GDTNewFull;
    public bool GoogleTest;
    public string GGJFullAppPos = "", GGStimulateAppPos = "", GADBanner = "", GADInter = "", GADReward = "", GADSplash = "";

    // Who may play, and when.
    public string ServerIp = "";
    public bool ServerVerify, TencentVerify, ChildrenProtectionSwitch;
    public List<string> ChildrenProtectionDay = [];

    // Seconds between advertisements.
    public int FirstFullDjsTime, FullDjsJGTime, FullDJS, ChaPingTime = 120;

    // Variants of the game.
    public bool IsReviewMode, IsDazuRoFight, IsHaveBlood;
    public bool VCode1, VCode2, VCode3, VCode4, VCode5, VCode6, VCode7, VCode8, VCode9;

    // Numbers of the places that ask for an advertisement.
    public int EnableADSettingBtn, EnableADSceneLoading, EnableADBattleStart, EnableADMainSingle, EnableADMainReturn, EnableADMain;
    public int EnableADBattleSelect1, EnableADBattleSelect2, EnableADBattleSelect3, EnableADBattleSelect4, EnableADBattleSelect5;
    public int EnableADBattleSelectUIOK, EnableADBattleSelectUIBack;
    public int EnableADBattleUIRun, EnableADBattleUISetting, EnableADBattleUIAim, EnableADBattleUIJump, EnableADBattleDie;

    // Networks in the order in which they are asked.
    public List<string> OrderADBanner = [], OrderADFullScreen = [], OrderADReward = [], OrderADInterstitial = [];
}
