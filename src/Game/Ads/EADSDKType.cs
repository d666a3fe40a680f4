namespace Game;

/// <summary>A number for each kind of advertisement of each network. The hundreds stand for the network.</summary>
public enum EADSDKType
{
    None = -1,
    GADReward = 101, GADInterstitial, GADBanner,
    LGReward = 201, LGFullscreen,
    FBReward = 301, FBInterstitial, FBBanner,
    CSJReward = 401, CSJFullscreen, CSJBanner, CSJInterstitial, CSJNewInterstitial,
    ADUnionInter = 501, ADUnionVideo, ADUnionBanner,
    IronSourceInterstitial = 601, IronSourceVideo,
    GDTReward = 701, GDTInter, GDTBanner, GDTFullScreen,
    MetaAdInter = 801, MetaAdVideo, MetaAdBanner, MetaAdFull,
    GROReward = 901, GROFullscreen, GROBanner, GROInterstitial, GRONewInterstitial,
}
