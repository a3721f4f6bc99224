using System.Xml.Serialization;
using Tavrel.Game.Core;

namespace GlobalMap;

public enum PlayerPathType { Walk, Run, Boat, ATV }
