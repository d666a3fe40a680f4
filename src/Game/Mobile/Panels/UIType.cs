namespace Game;

/// <summary>The panels that can be opened; each has the template "screens/ui/NAME".</summary>
public enum UIType { None, MatchSettlePanel, ShopPanel, HeroPanel, SystemPanel, MatchResultPanel, LoginPanel, GuidePanel, RankPanel, OpenRoomPanel }

public enum ESoundType { None, ButtonClick }
