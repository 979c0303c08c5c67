// Ship, airship and tub: leaving them, and the way down and up of those that fly. One boards them by talking to them, and their events do the rest.
namespace Tollmire.Field.Hero;

public sealed partial class FieldHero
{
    /// <summary>Kinds of events that end a ride.</summary>
    const int Ashore = 27, AirshipLanded = 29, TubLanded = 40;

    const int FlyingHeight = 96, Climb = 12;

    /// <summary>The place to which airship or tub glides before it lands, in pixels; 0 none.</summary>
    short air_ship_obj_x, air_ship_obj_y;

    /// <summary>The vehicle moves by itself, and the player waits.</summary>
    public bool VehicleMoves => air_ship_addy != 0 || air_ship_obj_x != 0 || air_ship_obj_y != 0;

    /// <summary>What the field's button offers: to get off, to go aboard the ship, or to climb into what flies.</summary>
    public const int GetsOff = 1, GoesAboard = 2, ClimbsIn = 3;

    /// <summary>The field's button shows when one can get on or off.</summary>
    void ShowVehicleButton(int ahead)
    {
        int vehicle = ahead < 0 ? -1 : Chars.FieldCharacters.VehicleOf(app.gchr[ahead].image_num);
        ship_btn_ctrl_typ = !InTheWorld ? 0
            : Riding != 0 ? CanLeave ? GetsOff : 0
            : vehicle < 0 ? 0 : vehicle == NumberOf(Ride.Ship) ? GoesAboard : ClimbsIn;
    }

    /// <summary>It is shown anew in every frame.</summary>
    public void ForgetVehicleButton() => ship_btn_ctrl_typ = 0;

    /// <summary>The airship is so high above its shadow, and stays there.</summary>
    public void FlyAt(int height) => (air_ship_ofy, air_ship_addy) = (height, 0);

    bool CanLeave => Riding == Ride.Ship ? CanGoAshore : MiddleCell is var (x, y) && CanComeDown(x, y);

    /// <summary>A map is entered: he comes into the world aboard the airship, or is still up there when a saved game goes on.</summary>
    public void EnterMapAboard()
    {
        if (flags[flg_take_off] != 0 && InTheWorld)
        {
            flags[flg_take_off] = flags[flg_airship_parked] = 0;
            flags[flg_vehicle] = Ride.Airship;
            FlyAt(FlyingHeight);
        }
        else FlyAt(map.continue_flg && Flies ? FlyingHeight : 0);
    }

    /// <summary>He is on foot. Where his vehicle is, others say.</summary>
    public void GetOff()
    {
        flags[flg_vehicle] = 0;
        FlyAt(0);
    }

    /// <summary>He steps out where he is, and his vehicle waits there.</summary>
    public void LeaveHere()
    {
        if (Riding == 0) return;
        Park();
        FaceVehicle();
        chars.world_flg_ride_map_set(Vehicle + 1, 1);
        GetOff();
        chars.LookAgain();
    }

    /// <summary>What he rides, as places of vehicles are counted.</summary>
    int Vehicle => NumberOf(Riding);
    static int NumberOf(int ride) => ride switch { Ride.Ship => 0, Ride.Airship => 1, _ => 2 };

    /// <summary>A scene lets a vehicle wait: his own one looks the way that he does.</summary>
    public void VehicleWaits(int ride)
    {
        if (Riding == ride) FaceVehicle();
    }

    void FaceVehicle() => chars.world_ride_pos_set(Vehicle, 2, Self.muki);

    /// <summary>The player wants to leave the vehicle. False: not here.</summary>
    bool Leave()
    {
        if (!CanLeave) return false;
        jidou_muki = Facing.None;
        tap.StopWalk();
        if (Riding == Ride.Ship)
        {
            Park();
            script.Request(Ashore);
        }
        else
        {
            (air_ship_obj_x, air_ship_obj_y) = MiddleCell;
            air_ship_addy = -Climb;
        }
        return true;
    }

    /// <summary>The vehicle stays where the hero is.</summary>
    void Park()
    {
        chars.world_ride_pos_set(Vehicle, 0, Self.x);
        chars.world_ride_pos_set(Vehicle, 1, Self.y);
    }

    /// <summary>Whoever stands beside the airship or the tub steps in, and it rises. In the air one turns into the other.</summary>
    public void Board(int ride)
    {
        int parked = NumberOf(ride), x = chars.world_ride_pos_get(parked, 0), y = chars.world_ride_pos_get(parked, 1);
        (air_ship_ofy, air_ship_addy) = Riding == 0 ? (0, Climb) : (FlyingHeight, 0);
        if (sys.sub_dis_get2(x, y, Self.x, Self.y) == CellSize) Chars.FieldCharacters.PutDown(Self, x, y, Self.muki);
        flags[flg_take_off] = 0;
        flags[flg_vehicle] = (sbyte)ride;
        chars.world_flg_ride_map_set(parked + 1, 0);
    }

    /// <summary>A frame of what flies on its way: first over the cell where it lands, then down; or up.</summary>
    void StepVehicle()
    {
        input.SoftKeys(Caption.None, Caption.None);
        Approach(ref Self.x, ref air_ship_obj_x, Facing.Left, Facing.Right);
        Approach(ref Self.y, ref air_ship_obj_y, Facing.Up, Facing.Down);
        (Self.object_x, Self.object_y) = (Self.x, Self.y);
        if ((air_ship_obj_x | air_ship_obj_y) != 0) return;

        air_ship_ofy += air_ship_addy;
        if (air_ship_ofy >= FlyingHeight) (air_ship_ofy, air_ship_addy) = (FlyingHeight, 0);
        if (air_ship_ofy > 0) return;
        air_ship_ofy = 0;
        if (CanComeDown(Self.x, Self.y)) Land();
        else air_ship_addy = Climb;
    }

    void Approach(ref short at, ref short goal, sbyte back, sbyte ahead)
    {
        if (goal == 0) return;
        if (at != goal) Self.muki = at > goal ? back : ahead;
        at += (short)Math.Clamp(goal - at, -Pace, Pace);
        if (at == goal) goal = 0;
    }

    void Land()
    {
        bool airship = Riding == Ride.Airship;
        air_ship_addy = 0;
        Park();
        script.Request(airship ? AirshipLanded : TubLanded);
        encounters.CountAnew();
        (Self.muki, worpWalk) = (RoomBeside(Self.x, Self.y), 1);            // he steps out when the event is over
    }
}
